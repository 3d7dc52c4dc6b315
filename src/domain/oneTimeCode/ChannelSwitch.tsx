import type {StyleProp, ViewStyle} from 'react-native';
import {SegmentSwitch} from '@/components/form/SegmentSwitch';
import {TabSwitch} from '@/components/form/TabSwitch';
import {t} from '@/i18n';
import type {CodeWidgetProps} from './codeWidgetProps';

type ChannelSwitchProps = CodeWidgetProps & {
  /** Two small tabs in place of two halves. */
  isTabs?: boolean;
  style?: StyleProp<ViewStyle>;
};

export function ChannelSwitch({code, isTabs, ...look}: ChannelSwitchProps) {
  const props = {...look, defaultIndex: code.state.channel, disabledIndex: code.lockedSides, callback: code.choose};
  if (isTabs) return <TabSwitch {...props} />;
  return <SegmentSwitch {...props} selArr={[t('page.Common_Phone_Code'), t('page.Common_Email_Code')]} />;
}
