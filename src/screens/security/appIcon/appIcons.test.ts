import {AppStorage} from '@/core/storage/appStorage';
import {SwitchIconManager} from '@/platform/device/appIcon';
import {device} from '@/platform/device/device';
import {quickActions} from '@/platform/device/quickActions';
import {AppIconsSorts, getIconNameForKey, getIndexForSelect, tileGap} from './appIcons';
import {switchAppIcon} from './switchAppIcon';

afterEach(() => jest.restoreAllMocks());

test("the brand's icon comes first, and stands for any key that is not on offer", () => {
  expect(AppIconsSorts).toHaveLength(11);
  expect(['kestov', 'icon10', '', 'dormek'].map(getIndexForSelect)).toEqual([0, 10, 0, 0]);
  expect(['zh', 'ms'].map((language) => getIconNameForKey('icon4', language))).toEqual(['翻译', 'Translate']);
});

test.each([
  [360, 11.25],
  [768, 19.71],
])('a screen %i wide leaves %d between the tiles', (width, gap) => expect(tileGap(width)).toBeCloseTo(gap));

test.each([
  ['android', 'icon10', true, 'icon10', 'icon10'],
  ['android', 'kestov', true, '', 'kestov'],
  ['android', 'icon2', false, 'icon2', 'icon1'],
  ['ios', 'icon10', true, 'icon_ten', 'icon10'],
  ['ios', 'kestov', true, '', 'kestov'],
  ['ios', 'icon2', false, 'icon_two', 'icon1'],
] as const)(
  'on %s the choice of %s is stored only if the system switches (%p)',
  async (os, key, works, name, stored) => {
    jest.replaceProperty(device, 'os', os);
    const setShortcuts = jest.mocked(quickActions.setItems).mockClear();
    const change = jest.spyOn(SwitchIconManager, 'changeAppIcon').mockResolvedValueOnce(works);
    await AppStorage.setAppIconKey('icon1');
    expect(await switchAppIcon(key)).toBe(works);
    expect(change).toHaveBeenLastCalledWith(name);
    expect(await AppStorage.getAppIconKey()).toBe(stored);
    // Android's went with the old icon.
    expect(setShortcuts).toHaveBeenCalledTimes(os === 'android' && works ? 1 : 0);
  },
);
