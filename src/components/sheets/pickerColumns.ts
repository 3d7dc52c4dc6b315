/** One wheel of a picker: what it offers, and where it stands. */
export type PickerColumn = {entries: readonly string[]; index: number};

export type Preselection = readonly (string | number | null | undefined)[];

export type PickerContents = {
  /** 1 for dates; anything else offers `data`. */
  type?: number;
  data?: readonly string[];
  /** Dates are this month and the one before, as "yy-MM". */
  isOrder?: boolean;
  /** Dates are this month and the two before. */
  isTransfer?: boolean;
  startYear?: number;
  /** The wheel of years stops before this one. */
  endYear?: number;
};

export const DATE_PICKER = 1;

const twoDigits = (value: number) => String(value % 100).padStart(2, '0');
const numbers = (first: number, count: number) => Array.from({length: count}, (_, step) => String(first + step));

/** Newest first. Counted in months, because a step back from the 31st can land in the same month. */
function recentMonths(count: number, today: Date): string[] {
  return Array.from({length: count}, (_, back) => {
    const months = today.getFullYear() * 12 + today.getMonth() - back;
    return `${twoDigits(Math.floor(months / 12))}-${twoDigits((months % 12) + 1)}`;
  });
}

function daysIn(year: number, month: number) {
  if (month === 2) return year % 4 === 0 ? 29 : 28;
  return [4, 6, 9, 11].includes(month) ? 30 : 31;
}

/** A wheel stands where the user has `turned` it to, else on its preselected value, else on its first entry. */
export function pickerColumns(
  {type, data = [], isOrder, isTransfer, startYear = 2010, endYear}: PickerContents,
  preselected: Preselection,
  turned: Readonly<Record<number, number>>,
  today: Date,
): PickerColumn[] {
  const column = (place: number, entries: readonly string[], wanted = preselected[place]) => {
    const index = turned[place] ?? entries.indexOf(String(wanted));
    return {entries, index: Math.max(0, Math.min(index, entries.length - 1))};
  };
  if (type !== DATE_PICKER) return [column(0, data)];
  if (isOrder || isTransfer) return [column(0, recentMonths(isOrder ? 2 : 3, today))];

  const [year, month, day] = preselected.map(Number);
  const end = endYear ?? Math.max(2030, today.getFullYear() + 1);
  const years = column(0, numbers(startYear, end - startYear), year);
  const months = column(1, numbers(1, 12), month);
  const dayCount = daysIn(startYear + years.index, months.index + 1);
  return [years, months, column(2, numbers(1, dayCount), day && Math.min(day, dayCount))];
}

/** One value a wheel; nothing while a wheel is empty. */
export function chosenValues(columns: readonly PickerColumn[]): string[] | undefined {
  const values = columns.flatMap(({entries, index}) => entries[index] ?? []);
  return values.length === columns.length ? values : undefined;
}
