import {PlatformStyleSheet} from './platformStyleSheet';

test("a style takes its own platform's part, under its shared fields, and functions stay", () => {
  const sheet = PlatformStyleSheet.create({
    title: {color: 'red', ios: {color: 'blue', top: 1}, android: {color: 'green', left: 2}},
    wide: (width: number) => ({width}),
  });
  expect(sheet.title).toEqual({color: 'red', left: 2});
  expect(sheet.wide(3)).toEqual({width: 3});
});
