import {Platform, StyleSheet} from 'react-native';

const isIos = Platform.OS === 'ios';

export const textDefaults = StyleSheet.create({
  text: {includeFontPadding: true, textAlignVertical: 'center', fontFamily: isIos ? 'PingFangSC-Medium' : 'Roboto'},
  input: {fontFamily: isIos ? 'PingFangSC-Regular' : 'Roboto'},
});
