import {StyleSheet} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';

export const PasswordSetStyles = StyleSheet.create({
  pc_user: {paddingVertical: 10, marginBottom: 10},
  ps_icon: {width: 50, height: 50, borderWidth: 1},
  ps_input: {paddingHorizontal: StyleConstants.designSpace},
  ps_btn: {marginTop: 40, marginHorizontal: StyleConstants.designSpace},
});
