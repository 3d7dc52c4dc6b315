/** Whether a key chooses or drops a word that is being composed. Safari says so by the old number alone. */
export const isForKeyboard = ({isComposing, keyCode}: KeyboardEvent) => isComposing || keyCode === 229;
