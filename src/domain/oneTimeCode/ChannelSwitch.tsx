import type {StyleProp, ViewStyle} from 'react-native';
import {SegmentSwitch} from '@/components/form/SegmentSwitch';
import {TabSwitch} from '@/components/form/TabSwitch';
import {t, type TextKey} from '@/i18n';
import type {ByChannel} from './codeRules';
import type {CodeWidgetProps} from './codeWidgetProps';

type ChannelSwitchProps = CodeWidgetProps & {
  /** Two small tabs in place of two halves. */
  isTabs?: boolean;
  /** Of the two halves. */
  titles?: ByChannel<TextKey>;
  style?: StyleProp<ViewStyle>;
};

const CODE_TITLES: ByChannel<TextKey> = ['page.Common_Phone_Code', 'page.Common_Email_Code'];

export function ChannelSwitch({code, isTabs, titles = CODE_TITLES, ...look}: ChannelSwitchProps) {
  const props = {...look, defaultIndex: code.state.channel, disabledIndex: code.lockedSides, callback: code.choose};
  if (isTabs) return <TabSwitch {...props} />;
  return <SegmentSwitch {...props} selArr={[t(titles[0]), t(titles[1])]} />;
}
