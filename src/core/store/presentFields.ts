type Present<Fields> = {[Name in keyof Fields]?: NonNullable<Fields[Name]>};

/** A copy without the fields that are null or undefined, so that merging it erases nothing. */
export function presentFields<Fields extends object>(record: Fields | null | undefined): Present<Fields> {
  const present: Present<Fields> = {};
  for (const name in record) {
    const value = record[name];
    if (value !== null && value !== undefined) present[name] = value;
  }
  return present;
}
