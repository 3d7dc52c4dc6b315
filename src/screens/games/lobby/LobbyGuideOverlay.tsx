import {useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {accountSettings} from '@/core/database/accountSettings';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {NavUtil} from '@/core/navigation/navUtil';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {useAppSelector} from '@/core/store/hooks';
import {t} from '@/i18n';
import {codeIconOf} from './InfoRows';

type LobbyGuideOverlayProps = {
  theme: ThemeKey;
  /** How far the playing bar has pushed the info row down. */
  top: number;
};

/** Points out the two buttons of the info row to an account that sees the lobby for the first time. */
export function LobbyGuideOverlay(props: LobbyGuideOverlayProps) {
  const UserId = useAppSelector(({user}) => user.UserId);
  const [hasGuid, setHasGuid] = useState(() => accountSettings.getAppGuidValue(UserId));
  const isDue = useAppSelector(({user, nav}) => hasGuid && !!user.Currency && NavUtil.getCurrentNav(nav) === 'games');

  function end() {
    accountSettings.setAppGuidValue(UserId, false);
    setHasGuid(false);
  }
  return <Layer level="sheet">{isDue && <GuideSteps {...props} onEnd={end} />}</Layer>;
}

function GuideSteps({theme, top, onEnd}: LobbyGuideOverlayProps & {onEnd: () => void}) {
  const userType = useAppSelector(({user}) => user.UserType);
  const [hasNext, setHasNext] = useState(true);
  const {bgColor_01: backgroundColor, txtDarkColor} = THEME_PALETTES[theme];
  const {navH, deviceWidth} = DeviceInfo;
  const tip = t(hasNext ? 'page.Common_Guid_Charge' : 'page.Common_Guid_Code');

  return (
    <Backdrop placement="free" color="rgba(0,0,0,0.5)" label={tip}>
      <DebouncedTouchable
        testID="lobby-guide"
        activeOpacity={1}
        style={[styles.area, {paddingTop: navH + (315 * deviceWidth) / 750 + top + 2}]}
        onPress={() => (hasNext ? setHasNext(false) : onEnd())}
      >
        <View style={[styles.pointer, hasNext && styles.fromRight]}>
          <View style={[styles.box, {backgroundColor}]}>
            <Image source={hasNext ? IMAGES.vq_game_charge : codeIconOf(userType)} style={styles.picture} />
          </View>
          <SvgIcon
            name={hasNext ? ICONS.vq_guid_right : ICONS.vq_guid_left}
            size={45}
            color={backgroundColor}
            style={styles.arrow}
          />
        </View>
        <View style={[styles.tip, {backgroundColor, alignSelf: hasNext ? 'flex-end' : 'flex-start'}]}>
          <Text style={[styles.tipText, {color: txtDarkColor}]}>{tip}</Text>
        </View>
      </DebouncedTouchable>
    </Backdrop>
  );
}

const styles = StyleSheet.create({
  area: {flex: 1},
  pointer: {flexDirection: 'row', gap: 6, paddingHorizontal: 7},
  fromRight: {flexDirection: 'row-reverse'},
  box: {width: 46, height: 46, alignItems: 'center', justifyContent: 'center', borderRadius: 10},
  picture: {width: 40, height: 40},
  arrow: {top: 10},
  tip: {marginTop: 10, marginHorizontal: 55, paddingHorizontal: 15, paddingVertical: 12, borderRadius: 10},
  tipText: {fontSize: StyleConstants.textBig},
});
