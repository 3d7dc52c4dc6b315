/*
 * Lists the fixed activities as cells with a divider between each two, and opens the detail screen
 * at a press on any of them, without telling it which. The index serves as key because the list is
 * constant and holds one activity twice.
 */
import {Fragment} from 'react';
import {View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {PageScroller} from '@/components/page/PageScroller';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES} from '@/core/look/palettes';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {LISTED_ACTIVITIES} from './activities';
import {NoticeCell} from './NoticeCell';

/** @unused */
export class NoticeListScreen extends BaseScreen<'noticeList'> {
  render() {
    const {theme} = this.props;
    // Made at render, since its colour depends on the theme.
    const divider = {height: 8, backgroundColor: THEME_PALETTES[theme].lineColor_02};
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title="活动" />
        <PageScroller>
          {LISTED_ACTIVITIES.map((activity, index) => (
            <Fragment key={index}>
              {index > 0 && <View style={divider} />}
              <NoticeCell {...activity} theme={theme} callback={() => this.navPush('noticeDetail')} />
            </Fragment>
          ))}
        </PageScroller>
      </View>
    );
  }
}
