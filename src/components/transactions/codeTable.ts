/** A code or an id of the server: a number in most answers, its text in pushed messages. */
export type Code = number | string | null | undefined;

const textOf = (code: Code) => String(code ?? '');

/** Two that are both absent are the same. */
export const sameCode = (one: Code, other: Code) => textOf(one) === textOf(other);

export const isOneOf = (code: Code, codes: readonly Code[]) => codes.some((listed) => sameCode(listed, code));

type Row<Value> = readonly [codes: readonly (number | string)[], value: Value];

/** Looks a code up in rows that each give one value to several codes. */
export function codeTable<Value>(rows: readonly Row<Value>[], otherwise: Value): (code: Code) => Value {
  const values = new Map(rows.flatMap(([codes, value]) => codes.map((code) => [textOf(code), value] as const)));
  return (code) => values.get(textOf(code)) ?? otherwise;
}

/** A table's value that is one of two rules, picked for each record. */
export function either<Subject, Result>(
  holds: (subject: NoInfer<Subject>) => boolean,
  then: (subject: Subject) => Result,
  otherwise: (subject: Subject) => Result,
) {
  return (subject: Subject) => (holds(subject) ? then(subject) : otherwise(subject));
}
