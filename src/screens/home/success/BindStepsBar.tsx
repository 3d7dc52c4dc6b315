import {StyleSheet, View} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {successText} from './successText';

export const BindType = {phone: 0, email: 1} as const;

type BindStepsBarProps = {
  /** The current step, 1 to 3. */
  Number: number;
  /** One of `BindType`. */
  type: number;
  /** The colour of the steps that have been reached. */
  ColorValue: string;
};

const UNREACHED = '#e1e1e1';
const CIRCLE = 40;

/** The three steps of changing a phone number or an e-mail address. */
export function BindStepsBar({Number: current, type, ColorValue}: BindStepsBarProps) {
  const change = type === BindType.email ? 'page.Change_Email_Tip' : 'page.Phone_Bind_Tip2';
  const labels = (['page.Phone_Bind_Tip1', change, 'page.Phone_Bind_Tip3'] as const).map(successText);
  const fill = (step: number) => ({backgroundColor: step <= current ? ColorValue : UNREACHED});
  return (
    <View style={styles.bar}>
      <View style={[styles.link, styles.firstLink, fill(2)]} />
      <View style={[styles.link, styles.secondLink, fill(3)]} />
      {labels.map((label, index) => (
        <View key={index} style={styles.step}>
          <View style={[styles.circle, fill(index + 1)]}>
            <Text style={styles.digit}>{index + 1}</Text>
          </View>
          <Text style={styles.label}>{label}</Text>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {alignSelf: 'stretch', flexDirection: 'row', marginVertical: 30},
  link: {position: 'absolute', top: (CIRCLE - 10) / 2, width: '33%', height: 10},
  firstLink: {right: '50%'},
  secondLink: {left: '50%'},
  step: {flex: 1, alignItems: 'center', gap: 8, paddingHorizontal: 5},
  circle: {width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE / 2, alignItems: 'center', justifyContent: 'center'},
  digit: {color: StyleConstants.whiteColor, fontSize: StyleConstants.textBig1},
  label: {color: StyleConstants.darkColor, fontSize: StyleConstants.textSmaller, textAlign: 'center'},
});
