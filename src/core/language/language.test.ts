import {appRecord, type BrandKey} from '@/platform/appRecord';
import {areaCodeLabel} from './areaCodeLabel';
import {LanguageList} from './languageList';

describe('the languages on offer', () => {
  test.each<[BrandKey, string[] | null, string, string, string]>([
    // brand, the server's list, default code, default entry, entries
    ['kestov', null, 'en', 'en', 'en zh ms th id vi'],
    ['dormek', null, 'id', 'id', 'id ms en zh th vi'],
    ['hvxth', [], 'th', 'th', 'th en ms zh id vi'],
    ['kestov', ['MY', 'EN'], 'ms', 'ms', 'en ms'],
    ['kestov', ['my', 'zh'], 'ms', 'ms', 'zh'],
    ['dormek', ['KO', 'EN', 'ID'], 'ko', 'en', 'id en'],
  ])('for %s with %j', (brand, enabled, defaultCode, defaultEntry, entries) => {
    jest.replaceProperty(appRecord, 'name', brand);
    LanguageList.languageArray = enabled && enabled.map((LanguageCode) => ({LanguageCode}));

    expect(LanguageList.getDefaultLan()).toBe(defaultCode);
    expect(LanguageList.getDefualtLanConfig().key).toBe(defaultEntry);
    expect(LanguageList.getLanguageList().map(({key}) => key)).toEqual(entries.split(' '));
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
