import {NumberUtil} from './numberUtil';

test.each([
  ['safePlus', 0.1, 0.2, 0.3],
  ['safePlus', '100', '0.01', 100.01],
  ['safePlus', '1,234.50', '-1,000.2', 234.3],
  ['safePlus', '9999999999.99', 0.02, 10000000000.01],
  ['safePlus', '', '12.', 12],
  ['safePlus', '0x10', 1, NaN],
  ['multiplicationUtil', 333.33, 0.01, 3.3333],
  ['multiplicationUtil', 0.0029, 100, 0.29],
  ['multiplicationUtil', '1,100.10', 3, 3300.3],
  ['multiplicationUtil', 1e-7, 3, 3e-7],
  ['divisionUtil', 10, 3, 3.33],
  ['divisionUtil', 2, 3, 0.67],
  ['divisionUtil', 2.01, 2, 1.01],
  ['divisionUtil', -2.01, 2, -1],
  ['divisionUtil1', 2, 3, 0.66],
  ['divisionUtil1', -2, 3, -0.67],
  ['divisionUtil1', 1.15, 1, 1.15],
  ['divisionUtil1', 0.29, 1, 0.29],
] as const)('%s of %p and %p is %p', (operation, a, b, result) => {
  expect(NumberUtil[operation](a, b)).toBe(result);
});
