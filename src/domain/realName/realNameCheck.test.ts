import {showRealName} from './realNameCheck';

test.each([
  [0, 'realNameExamine'],
  [8, 'realNameExamine'],
  [4, 'realNameMethod'],
  [5, 'realNameMethod'],
  [10, 'realNameMethod'],
])('an application that exists is shown, and else the choice of a method: %j', (UserIsRealNameStatus, routeName) => {
  const navPush = jest.fn();
  const info = {UserIsRealNameStatus, RealName: 'Ann'};
  const type = 'REAL_NAME_AUTH_BANK';
  showRealName({navPush, isOnTop: () => true, props: {dispatch: jest.fn()}}, info, type);
  expect(navPush.mock.calls).toEqual([[routeName, routeName === 'realNameExamine' ? info : {type}]]);
});
