import {useEffect, useImperativeHandle, useRef, useState, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import {DigitPad} from '@/components/pin/DigitPad';
import {PinBoxes} from '@/components/pin/PinBoxes';
import {PinKeypadStyles} from '@/components/pin/pinKeypadStyles';
import {BottomSheet} from '@/components/sheets/BottomSheet';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

const LENGTH = 4;
const HIDE_DELAY_MS = 500;

export type UpdatePasswordKeypadHandle = {
  show: () => void;
  /** Closes the keypad after a moment. */
  hidden: () => void;
  /** Says why the password was refused, and takes another. */
  setError: (error: string) => void;
};

type UpdatePasswordKeypadProps = {
  title: string;
  subTitle: string;
  /** The prompt. */
  amount: string;
  /** Told the four digits. The keypad stays open. */
  callback: (password: string) => void;
  ref: Ref<UpdatePasswordKeypadHandle>;
};

/** Takes the password that releases a version which is not public yet. */
export function UpdatePasswordKeypad({title, subTitle, amount, callback, ref}: UpdatePasswordKeypadProps) {
  const [modalVisible, setVisible] = useState(false);
  const [{password, error}, setEntry] = useState({password: '', error: ''});
  const hideTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(hideTimer.current), []);

  const setError = (text: string) => setEntry({password: '', error: text});

  function show() {
    clearTimeout(hideTimer.current);
    setError('');
    setVisible(true);
  }

  function hidden() {
    clearTimeout(hideTimer.current);
    hideTimer.current = setTimeout(() => setVisible(false), HIDE_DELAY_MS);
  }

  function inputPassword(digit: string) {
    if (password.length >= LENGTH) return;
    setEntry({password: password + digit, error: ''});
    if (password.length + 1 === LENGTH) callback(password + digit);
  }

  const clearPassword = () => setEntry({password: password.slice(0, -1), error});

  useImperativeHandle(ref, () => ({show, hidden, setError}));

  return (
    <BottomSheet isOpen={modalVisible} label={title} onPressOutside={hidden} style={styles.sheet}>
      <View style={[PinKeypadStyles.pt_card, styles.card]}>
        <View style={PinKeypadStyles.pt_header}>
          <Text role="heading" style={PinKeypadStyles.pt_title}>
            {title}
          </Text>
        </View>
        <View style={PinKeypadStyles.pt_reset}>
          <Text style={PinKeypadStyles.pt_step}>{subTitle}</Text>
          <Text style={PinKeypadStyles.pt_reset_title}>{amount}</Text>
          {!!error && (
            <Text role="alert" style={PinKeypadStyles.pt_reset_error}>
              {error}
            </Text>
          )}
        </View>
        <PinBoxes length={LENGTH} filled={password.length} label={title} />
      </View>
      <DigitPad onDigit={inputPassword} onDelete={clearPassword} />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({sheet: {backgroundColor: StyleConstants.whiteColor}, card: {alignSelf: 'center'}});
