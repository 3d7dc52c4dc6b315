import {StyleSheet} from 'react-native';
import {TitledCheckBox} from '../../../components/form/TitledCheckBox';
import {DebouncedTouchable} from '../../../core/look/DebouncedTouchable';
import {DeviceInfo} from '../../../core/look/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from '../../../core/look/palettes';
import {StyleConstants} from '../../../core/look/styleConstants';
import {Text} from '../../../core/look/Text';
import {t} from '../../../i18n';

type AgreementBoxProps = {theme: ThemeKey; onChange: (isAgree: boolean) => void; onOpen: () => void};

/** The box that accepts the user agreement, and the link that opens it. */
export function AgreementBox({theme, onChange, onOpen}: AgreementBoxProps) {
  return (
    <TitledCheckBox
      theme={theme}
      title={t('page.Common_Agree')}
      callback={onChange}
      style={[styles.box, DeviceInfo.isPad ? styles.centred : styles.stacked]}
      right={
        <DebouncedTouchable role="link" hitSlop={6} onPress={onOpen} style={!DeviceInfo.isPad && styles.underTitle}>
          <Text style={[styles.link, {color: THEME_PALETTES[theme].themeColor}]}>
            {t('page.Common_Service_Agreement')}
          </Text>
        </DebouncedTouchable>
      }
    />
  );
}

const styles = StyleSheet.create({
  box: {marginHorizontal: 20},
  centred: {justifyContent: 'center'},
  stacked: {flexDirection: 'column', flexWrap: 'nowrap', alignItems: 'flex-start'},
  underTitle: {marginLeft: 30},
  link: {fontSize: DeviceInfo.isPad ? 18 : StyleConstants.textNormal, lineHeight: 22, textDecorationLine: 'underline'},
});
