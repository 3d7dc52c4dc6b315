/*
 * Shows a single activity in full, below a navigation bar: its title, its time beside the days
 * left, a plain coloured box and its text. It reads the constant `DETAILED_ACTIVITY` and no route
 * parameter, so it shows the same activity whichever cell of the list was pressed. Only the theme
 * comes in from outside, through the props.
 */
import {StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {PageScroller} from '@/components/page/PageScroller';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {DETAILED_ACTIVITY} from './activities';
import {DaysLeft} from './DaysLeft';

export class NoticeDetailScreen extends BaseScreen<'noticeDetail'> {
  render() {
    const {theme} = this.props;
    const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
    const {title, time, leftTime, detail} = DETAILED_ACTIVITY;
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title="活动详情" />
        <PageScroller contentContainerStyle={styles.page}>
          <Text style={[styles.title, {color: txtDarkColor}]}>{title}</Text>
          <View style={styles.times}>
            <Text style={[styles.time, {color: txtGrayColor}]}>{time}</Text>
            <DaysLeft theme={theme} days={leftTime} />
          </View>
          <View style={styles.picture} />
          <Text style={[styles.body, {color: txtGrayColor}]}>{detail}</Text>
        </PageScroller>
      </View>
    );
  }
}

/**
 * The picture has no height of its own. It takes the width that the page's padding leaves it, and
 * the ratio gives the rest: 345 wide makes 194 high.
 */
const styles = StyleSheet.create({
  page: {padding: StyleConstants.designSpace_Big, gap: StyleConstants.designSpace_Big},
  title: {fontSize: StyleConstants.textBigger},
  times: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  time: {fontSize: StyleConstants.textMin},
  picture: {aspectRatio: 345 / 194, borderRadius: 5, backgroundColor: StyleConstants.fillColor},
  body: {fontSize: StyleConstants.textSmall, lineHeight: 22},
});
