import type {StyleProp, TextStyle} from 'react-native';
import {appRecord} from '@/platform/appRecord';
import {Text} from './Text';

export function VersionLine({style}: {style: StyleProp<TextStyle>}) {
  return <Text style={style}>{`${appRecord.subName} ${appRecord.version}`}</Text>;
}
