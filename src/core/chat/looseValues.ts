// What other phones send has whatever shape they like. These read such values without trusting them.

export type LooseRecord = Record<string, unknown>;

function isRecord(value: unknown): value is LooseRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** A record out of a JSON text. Each value in it goes through `fit` first. */
export function parseRecord(
  text: string | null,
  fit?: (name: string, value: unknown) => unknown,
): LooseRecord | undefined {
  try {
    const parsed: unknown = JSON.parse(text ?? '', fit);
    return isRecord(parsed) ? parsed : undefined;
  } catch {
    return undefined;
  }
}

/** A record, given as such or as JSON text. */
export function asRecord(value: unknown): LooseRecord | undefined {
  if (typeof value === 'string') return parseRecord(value);
  return isRecord(value) ? value : undefined;
}

export function asText(value: unknown): string | undefined {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' ? value : undefined;
}

/** A whole number, given as a number, a text or a flag. */
export function asInteger(value: unknown): number | undefined {
  const isReadable = typeof value === 'number' || typeof value === 'boolean' || (typeof value === 'string' && value);
  const integer = isReadable ? Math.round(Number(value)) : NaN;
  return Number.isSafeInteger(integer) ? integer : undefined;
}

/** User codes, given as a list or as one code alone. */
export function asCodes(value: unknown): string[] {
  const list: unknown[] = Array.isArray(value) ? value : [value];
  return list.flatMap((code) => asText(code) || []);
}
