import {StyleSheet} from 'react-native';
import {StyleConstants} from '@/core/look/styleConstants';

export const UidChooseStyles = StyleSheet.create({
  box: {height: 55},
  row: {height: 54, flexDirection: 'row', alignItems: 'center', paddingHorizontal: StyleConstants.designSpace_Big},
  mark: {width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center'},
  ring: {borderWidth: 2},
  name: {flex: 1, marginLeft: 15, fontSize: StyleConstants.textNormal},
  line: {height: 1, marginLeft: 54},
  button: {marginTop: 40, marginHorizontal: StyleConstants.designSpace_Big},
});
