import {toWireLanguage, Translator} from '@/i18n';

const SPELT_ALIKE = ['my', 'th', 'id', 'vi'];

/** The requests differ only in how they spell Chinese, and the English that stands for every other language. */
const spelt = (chinese: string, english: string) => () => {
  const language = toWireLanguage(Translator.locale);
  if (language === 'zh') return chinese;
  return SPELT_ALIKE.includes(language) ? language : english;
};

/** The user's language, as the game server wants it in each place. */
export const GAME_LANGUAGE = {
  balance: spelt('zh', 'en'),
  login: spelt('zh-CN', 'en-US'),
  credit: spelt('zh-cn', 'en-us'),
};
