import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {CommonStyles} from '@/core/look/commonStyles';

/** A clear sheet over the whole app that takes every touch, with its children in the middle. */
export function TouchShield({children}: PropsWithChildren) {
  return (
    <View collapsable={false} style={[CommonStyles.full, CommonStyles.center]}>
      {children}
    </View>
  );
}
