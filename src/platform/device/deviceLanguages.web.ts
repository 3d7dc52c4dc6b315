/** expo-localization works out number formats too, for which a browser first has to load its locale data. */
export const deviceLanguages = (): string[] => [...navigator.languages];
