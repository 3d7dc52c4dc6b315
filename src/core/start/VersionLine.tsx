import type {StyleProp, TextStyle} from 'react-native';
import {Text} from '@/core/look/Text';
import {appRecord} from '@/platform/appRecord';

export function VersionLine({style}: {style: StyleProp<TextStyle>}) {
  return <Text style={style}>{`${appRecord.subName} ${appRecord.version}`}</Text>;
}
