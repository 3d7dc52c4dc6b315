import {Image, StyleSheet, View} from 'react-native';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {Page} from '@/components/page/Page';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ask, tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {exitApp} from '@/platform/device/exitApp';
import {FootButton} from '../FootButton';
import {
  APP_ICON_TITLE,
  AppIconsSorts,
  getIconImgForKey,
  getIconNameForKey,
  getIndexForSelect,
  TILE,
  tileGap,
} from './appIcons';
import {switchAppIcon} from './switchAppIcon';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** The key of the icon in use, and the language of the icons' names. */
    iconChange: {localKey: string; localLan: string};
  }
}

const GAP = tileGap(DeviceInfo.deviceWidth);

/** Replaces the launcher icon. The app closes for that. */
export class IconChangeScreen extends BaseScreen<'iconChange', object, {selectIndex: number}> {
  state = {selectIndex: getIndexForSelect(this.props.params.localKey)};

  private handleAppIconChange = () => {
    const key = AppIconsSorts[this.state.selectIndex] ?? '';
    const chosen = {icon: getIconImgForKey(key), iconName: getIconNameForKey(key, this.props.params.localLan)};
    ask(this, `${t('page.Icon_Change_Confirm')}?`, () => this.switchTo(key), chosen);
  };

  private switchTo(key: string) {
    switchAppIcon(key).then(
      (isSwitched) => (isSwitched ? exitApp() : tell(this, {content: t('page.Icon_Change_System_Low')})),
      () => Toast.showError({title: t('page.Common_Fail')}),
    );
  }

  private renderTile = (key: string, selectIndex: number) => {
    const {theme, params} = this.props;
    const {themeColor, lineColor_01, txtDarkColor} = THEME_PALETTES[theme];
    const isSelected = selectIndex === this.state.selectIndex;
    return (
      <Touchable
        key={key}
        role="radio"
        aria-checked={isSelected}
        onPress={() => this.setState({selectIndex})}
        style={[styles.tile, {borderColor: isSelected ? themeColor : lineColor_01}]}
      >
        <Image aria-hidden source={getIconImgForKey(key)} style={styles.icon} />
        <Text numberOfLines={1} style={[styles.name, {color: txtDarkColor}]}>
          {getIconNameForKey(key, params.localLan)}
        </Text>
      </Touchable>
    );
  };

  render() {
    const {theme} = this.props;
    const {localKey, localLan} = this.props.params;
    const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
    return (
      <Page
        theme={theme}
        title={APP_ICON_TITLE}
        isPlain
        header={<NoticeBar theme={theme} type="error" detail={t('page.Icon_Change_Restart')} />}
        footer={
          <FootButton
            theme={theme}
            inset={Math.max(GAP, StyleConstants.designSpace)}
            title={t('page.Common_Done')}
            onPress={this.handleAppIconChange}
          />
        }
      >
        {!!localKey && (
          <View style={styles.current}>
            <Image aria-hidden source={getIconImgForKey(localKey)} style={styles.currentIcon} />
            <Text style={[styles.currentName, {color: txtDarkColor}]}>{getIconNameForKey(localKey, localLan)}</Text>
          </View>
        )}
        <Text style={[styles.prompt, {color: txtGrayColor}]}>{t('page.Icon_Change_Select')}</Text>
        <View role="radiogroup" style={styles.grid}>
          {AppIconsSorts.map(this.renderTile)}
        </View>
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  current: {alignItems: 'center', gap: 10, marginTop: 25},
  currentIcon: {width: 92, height: 92, borderRadius: 20},
  currentName: {fontSize: StyleConstants.textBig},
  prompt: {margin: 15, marginTop: 25, fontSize: StyleConstants.textNormal},
  grid: {flexDirection: 'row', flexWrap: 'wrap'},
  tile: {
    width: TILE.width,
    height: TILE.height,
    marginLeft: GAP,
    marginBottom: TILE.below,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    borderWidth: 1.5,
    borderRadius: 8,
  },
  icon: {width: 52, height: 52, borderRadius: 12},
  name: {fontSize: StyleConstants.textSmaller},
});
