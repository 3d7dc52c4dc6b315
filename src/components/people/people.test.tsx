import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {RowItemContext} from '@/components/lists/RowItemContext';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {Translator, translations} from '@/i18n';
import {FriendHeaderCard} from './FriendHeaderCard';
import {SwipeRow, type SwipeRowProps} from './SwipeRow';
import {UserCard} from './UserCard';

jest.useFakeTimers();

const button = (name: string) => screen.queryByRole('button', {name});

function press(name: string) {
  jest.advanceTimersByTime(500);
  fireEvent.press(screen.getByRole('button', {name}));
}

describe('SwipeRow', () => {
  const row = (item: string, {isCovered = false, ...props}: SwipeRowProps & {isCovered?: boolean}) => (
    <CoveredContext value={isCovered}>
      <RowItemContext value={item}>
        <SwipeRow reConfirm {...props} />
      </RowItemContext>
    </CoveredContext>
  );

  test('a double tap on Delete does not confirm it', () => {
    const remove = jest.fn();
    render(row('Siti', {delete: remove}));
    press('More');
    press('Delete');
    jest.advanceTimersByTime(100);
    fireEvent.press(screen.getByText('Confirm'));
    expect(remove).not.toHaveBeenCalled();
    press('Confirm');
    expect(remove).toHaveBeenCalledTimes(1);
    expect(button('Confirm')).toBeNull();
  });

  test.each([
    ['is used for another item', 'Budi', {}],
    ['is told to close', 'Siti', {close: true}],
    ['is disabled', 'Siti', {disabled: true}],
    ['is left for another tab', 'Siti', {isCovered: true}],
  ])('a waiting delete is forgotten when the row %s', (_name, item, props) => {
    render(row('Siti', {}));
    press('More');
    press('Delete');
    screen.rerender(row(item, props));
    expect(button('Confirm')).toBeNull();
    screen.rerender(row('Siti', {}));
    press('More');
    expect(button('Delete')).toBeTruthy();
  });

  test('offers its actions in the new language, though nothing else has changed', () => {
    const unchanged = row('Siti', {});
    render(unchanged);
    act(() => void (Translator.locale = 'ms'));
    expect(button(translations.ms.page.Common_More)).toBeTruthy();
    act(() => void (Translator.locale = 'en'));
  });

  test('setting the main currency arrives through delete', () => {
    const set = jest.fn();
    render(<SwipeRow isCurrency delete={set} />);
    press('More');
    press('set as primary currency');
    expect(set).toHaveBeenCalledTimes(1);
  });
});

describe('UserCard', () => {
  const userInfo = {FullName: 'Aisyah', UID: 'aisyah2024'};

  test('the UID stays masked until its switch is pressed, which is no press on the card', () => {
    const open = jest.fn();
    render(<UserCard theme="kestov" userInfo={userInfo} hasShow subPre="UID：" infoCallback={open} />);
    expect(screen.getByText('UID：ai***024')).toBeTruthy();
    press('Display');
    expect(screen.getByText('UID：aisyah2024')).toBeTruthy();
    press('Hide');
    press('Aisyah');
    expect(open).toHaveBeenCalledTimes(1);
  });

  test('an account that is not loaded yet is drawn', () => {
    render(<UserCard theme="kestov" hasShow />);
    expect(screen.getByText('***')).toBeTruthy();
  });

  test.each([
    [1, 'Current', 0],
    [2, 'Delete', 1],
  ])('action %i is named %s and reports %i presses', (hasAction, name, presses) => {
    const action = jest.fn();
    render(<UserCard theme="kestov" userInfo={userInfo} hasAction={hasAction} actionCallback={action} />);
    press(name);
    expect(action).toHaveBeenCalledTimes(presses);
  });
});

test.each([
  [{name: 'Boss', nick: 'Siti'}, ['Boss', 'Name：Siti', 'UID：s1']],
  [{name: '', nick: 'Siti'}, ['Siti', 'UID：s1']],
  [{name: 'Boss', isAgent: true}, ['Boss', 'Account：s1']],
])('the lines of a FriendHeaderCard with %j', (props, lines) => {
  render(<FriendHeaderCard theme="kestov" uid="s1" {...props} />);
  expect(screen.getAllByText(/./).map((line) => line.children[0])).toEqual(lines);
});
