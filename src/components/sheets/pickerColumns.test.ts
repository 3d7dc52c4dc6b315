import {chosenValues, pickerColumns, type PickerContents, type Preselection} from './pickerColumns';

const TODAY = new Date(2026, 4, 31);

test.each([
  [{isOrder: true}, new Date(2026, 0, 15), ['26-01', '25-12']],
  [{isTransfer: true}, new Date(2026, 1, 1), ['26-02', '26-01', '25-12']],
  [{isTransfer: true}, new Date(2026, 4, 31), ['26-05', '26-04', '26-03']],
  [{isOrder: true, isTransfer: true}, new Date(2010, 0, 1), ['10-01', '09-12']],
])('the months of %j on %s', (kind, today, months) => {
  expect(pickerColumns({type: 1, ...kind}, [], {}, today)).toEqual([{entries: months, index: 0}]);
});

test.each<[string, PickerContents, Preselection, Record<number, number>, string[] | undefined]>([
  ['the preselected entry', {data: ['a', 'b']}, ['b'], {}, ['b']],
  ['the first entry for an unknown one', {data: ['a', 'b']}, ['z'], {}, ['a']],
  ['a turn rather than the preselection', {data: ['a', 'b']}, ['b'], {0: 0}, ['a']],
  ['the last entry of a list that has shrunk', {data: ['a', 'b']}, [], {0: 5}, ['b']],
  ['nothing of an empty list', {data: []}, ['+60'], {}, undefined],
  ['a date with leading zeros', {type: 1}, ['2024', '05', '06'], {}, ['2024', '5', '6']],
  ['the end of a shorter month', {type: 1}, ['2024', '05', '31'], {1: 3}, ['2024', '4', '30']],
  ['the leap day', {type: 1}, ['2024', '02', '29'], {}, ['2024', '2', '29']],
  ['no leap day in other years', {type: 1}, ['2024', '02', '29'], {0: 15}, ['2025', '2', '28']],
])('a picker stands on %s', (_, contents, preselected, turned, values) => {
  expect(chosenValues(pickerColumns(contents, preselected, turned, TODAY))).toEqual(values);
});

test.each([
  [2026, undefined, '2029'],
  [2031, undefined, '2031'],
  [2031, 2020, '2019'],
])('in %i the years before %s end with %s', (year, endYear, last) => {
  expect(pickerColumns({type: 1, endYear}, [], {}, new Date(year, 0, 1))[0]?.entries.at(-1)).toBe(last);
});
