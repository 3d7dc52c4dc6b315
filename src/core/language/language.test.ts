import {LANGUAGE_CODES} from '@/i18n';
import {appRecord, type BrandKey} from '@/platform/appRecord';
import {areaCodeLabel} from './areaCodeLabel';
import {LanguageList} from './languageList';

describe('the languages on offer', () => {
  test.each<[BrandKey, string[] | null, string, string, string]>([
    // brand, the server's list, default code, default entry, first entries, which are all where the server has a list
    ['kestov', null, 'en', 'en', 'en zh ms'],
    ['dormek', null, 'id', 'id', 'id ms en zh'],
    ['hvxth', [], 'th', 'th', 'th en ms zh'],
    ['kestov', ['MY', 'EN'], 'ms', 'ms', 'en ms'],
    ['kestov', ['my', 'zh'], 'ms', 'ms', 'zh'],
    ['dormek', ['XX', 'EN', 'ID'], 'xx', 'en', 'id en'],
  ])('for %s with %j', (brand, enabled, defaultCode, defaultEntry, entries) => {
    jest.replaceProperty(appRecord, 'name', brand);
    LanguageList.languageArray = enabled && enabled.map((LanguageCode) => ({LanguageCode}));

    expect(LanguageList.getDefaultLan()).toBe(defaultCode);
    expect(LanguageList.getDefualtLanConfig().key).toBe(defaultEntry);
    const offered = LanguageList.getLanguageList().map(({key}) => key);
    const first = entries.split(' ');
    expect(offered.slice(0, first.length)).toEqual(first);
    expect(new Set(offered).size).toBe(enabled?.length ? first.length : LANGUAGE_CODES.length);
  });

  test('no language counts as enabled before the server has named any', () => {
    LanguageList.languageArray = null;
    expect(LanguageList.checkIsContain('en')).toBe(false);
  });
});

test.each([
  [{PhoneCode: '60', CountryCode: 'MY'}, '+60(Malaysia)'],
  [{PhoneCode: '84', CountryCode: 'VN'}, '+84(Vietnam)'],
  [{PhoneCode: '65', CountryCode: 'SG'}, '+65(SG)'],
  [{PhoneCode: '65'}, '+65'],
])('labels the calling code %j', (entry, label) => {
  expect(areaCodeLabel(entry)).toBe(label);
});
