import type {TextInputProps} from 'react-native';

/** The properties that make a focused `View` run these actions, which are listed by the name of their key. */
export type OnKeys = (actions: Record<string, () => void>) => object;

/**
 * The properties that make the return key of an input of several lines send its text, where that is the custom. `send` is
 * told when the key was pressed, on the clock of `performance.now`.
 */
export type OnReturnKey = (send: (at: number) => void) => TextInputProps;

export type DigitKeyListener = {onDigit: (digit: string) => void; onDelete: () => void};

/** Hears the digits and the backspace of a hardware keyboard, until the function that it returns is called. */
export type OnDigitKeys = (listener: DigitKeyListener) => () => void;

/**
 * The keyboard that writes letters as they are pressed: a Vietnamese one makes "á" of "as", of which a code keeps nothing.
 */
export type PlainKeyboard = (isHidden?: boolean) => TextInputProps['keyboardType'];

/** The `tabIndex` of a control that the tab key passes over. */
export type TabIndex = 0 | -1;
