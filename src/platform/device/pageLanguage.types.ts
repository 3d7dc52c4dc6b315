/** The languages in which a browser's own notices are written: those of the app. */
export type PageLanguage = 'en' | 'zh' | 'ms' | 'th' | 'id' | 'vi';
