import type {LanguageCode} from './languageCodes';

type Brand = 'Halvex' | 'Dormek' | 'Sotrel' | 'Kestov';
export type AgreementRow = `Agreement_${Brand}`;

/**
 * One language's user agreement, a paragraph an entry. "$BRAND$" stands for the brand's name. A line break inside a
 * paragraph shows in the common agreement; the brands' own agreements run on there.
 */
export type AgreementSource = readonly string[];

const CHINESE_NAMES: Partial<Record<Brand, string>> = {Halvex: '哈维斯', Kestov: '凯斯托'};
const LATE_BETS_CLAUSE = 12;

function joinFor(brand: Brand, language: LanguageCode, paragraphs: AgreementSource): string {
  const localName = language === 'zh' ? (CHINESE_NAMES[brand] ?? '') : '';
  return paragraphs.join('\n').replace(/\$BRAND\$/g, localName + brand.toUpperCase());
}

function brandAgreement(brand: Brand, language: LanguageCode, source: AgreementSource): string {
  const breaksLateBets = language === 'en' && (brand === 'Halvex' || brand === 'Dormek');
  const paragraphs = source.map((paragraph, index) => {
    const keptBreak = breaksLateBets && index === LATE_BETS_CLAUSE ? paragraph.indexOf('\n') : -1;
    return paragraph.replace(/\n/g, (lineBreak, at: number) => (at === keptBreak ? lineBreak : ' '));
  });
  return joinFor(brand, language, paragraphs);
}

export function commonAgreement(language: LanguageCode, source: AgreementSource): string {
  return joinFor('Halvex', language, source);
}

export function brandAgreements(language: LanguageCode, source: AgreementSource): Record<AgreementRow, string> {
  return {
    Agreement_Halvex: brandAgreement('Halvex', language, source),
    Agreement_Dormek: brandAgreement('Dormek', language, source),
    Agreement_Sotrel: brandAgreement('Sotrel', language, source),
    Agreement_Kestov: brandAgreement('Kestov', language, source),
  };
}
