export type DigitKeyListener = {onDigit: (digit: string) => void; onDelete: () => void};

/** Hears the digits and the backspace of a hardware keyboard, until the function that it returns is called. */
export type OnDigitKeys = (listener: DigitKeyListener) => () => void;
