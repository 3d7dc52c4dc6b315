import {StyleSheet} from 'react-native';
import {formatEmail, formatPhone} from '@/components/money/masks';
import {VerifyTipRow} from '@/components/rows/VerifyTipRow';
import {AppButton} from '@/core/look/AppButton';
import {StyleConstants} from '@/core/look/styleConstants';
import {ChannelSwitch} from './ChannelSwitch';
import {CodeHelpLine} from './CodeHelpLine';
import {CodePuzzle} from './CodePuzzle';
import {CodeRow} from './CodeRow';
import type {CodeWidgetProps} from './codeWidgetProps';
import {ContactField} from './ContactField';

type CodeFormProps = CodeWidgetProps & {
  /** Of the contact field. */
  placeholder?: string;
  submitTitle: string;
  onSubmit: () => void;
};

/** All the widgets in their usual order, for a screen that asks for nothing but the code. */
export function CodeForm({placeholder, submitTitle, onSubmit, ...props}: CodeFormProps) {
  const {code, theme} = props;
  return (
    <>
      {code.rules.only === undefined && <ChannelSwitch {...props} />}
      {code.rules.isBound ? <BoundContactRow {...props} /> : <ContactField {...props} placeholder={placeholder} />}
      <CodeRow {...props} />
      <AppButton
        theme={theme}
        title={submitTitle}
        type={code.canSubmit ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        onPress={onSubmit}
        style={styles.submit}
      />
      <CodeHelpLine theme={theme} />
      <CodePuzzle {...props} />
    </>
  );
}

/** The masked contact of the account to which the code will go. */
function BoundContactRow({code, theme}: CodeWidgetProps) {
  const {areaCode, phone, email} = code.state;
  const number = areaCode && phone ? `${areaCode}-${phone}` : phone;
  return <VerifyTipRow theme={theme} detail={code.isPhone ? formatPhone(number) : formatEmail(email)} />;
}

const styles = StyleSheet.create({submit: {height: 45, marginTop: 40, marginHorizontal: StyleConstants.designSpace}});
