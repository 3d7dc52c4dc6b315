import {act, renderHook} from '@testing-library/react-native';
import {t} from '@/i18n';
import {deviceLanguages} from '@/platform/device/deviceLanguages';
import {configureStore} from '@/root/store';
import {setLocale} from './i18nSlice';
import {useLocale} from './useLocale';

test('choosing a language changes the texts and draws what shows them again', () => {
  const store = configureStore();
  const {result} = renderHook(() => [useLocale(), t('country.TH')]);
  expect(result.current).toEqual(['en', 'Thailand']);

  act(() => void store.dispatch(setLocale('zh')));

  expect(store.getState().i18n.locale).toBe('zh');
  expect(result.current).toEqual(['zh', '泰国']);
});

test.each([
  [['zh-Hans-MY', 'en-US'], 'zh'],
  [['xx-XX', 'th-TH'], 'en'],
  [[], 'en'],
])('until one is chosen, a device that prefers %j gets %s', (preferred, locale) => {
  jest.mocked(deviceLanguages).mockReturnValue(preferred);
  jest.isolateModules(() => {
    jest.requireActual('./i18nSlice');
    expect(jest.requireActual<typeof import('@/i18n')>('@/i18n').Translator.locale).toBe(locale);
  });
});
