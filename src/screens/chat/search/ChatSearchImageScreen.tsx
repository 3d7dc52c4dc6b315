import {StyleSheet, View} from 'react-native';
import {Page} from '@/components/page/Page';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {SAMPLE_MONTH} from './searchRows';

const SIDE = (DeviceInfo.deviceWidth - 5) / 4;

/** The layout of a chat's pictures by month, with empty squares in their places. */
export class ChatSearchImageScreen extends BaseScreen<'chatSearchImage'> {
  render() {
    const {theme} = this.props;
    const palette = THEME_PALETTES[theme];
    const month = (
      <View>
        <Text style={[styles.month, {color: palette.txtDarkColor}]}>{SAMPLE_MONTH}</Text>
        <View style={styles.grid}>
          {Array.from({length: 10}, (_, index) => (
            <View key={index} style={[styles.square, {backgroundColor: palette.bgColor}]} />
          ))}
        </View>
      </View>
    );
    return (
      <Page isPlain theme={theme} title="图片及视频">
        {month}
        {month}
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  month: {height: 35, lineHeight: 35, paddingHorizontal: 15, fontSize: StyleConstants.textSmall},
  grid: {flexDirection: 'row', flexWrap: 'wrap', gap: 1, paddingLeft: 1},
  square: {width: SIDE, height: SIDE},
});
