import {StyleSheet, View} from 'react-native';
import {copyText} from '@/components/clipboard/copyText';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Backdrop} from '@/core/overlay/Backdrop';
import {DialogCard} from '@/core/overlay/DialogCard';
import {Layer} from '@/core/overlay/Layer';
import {t} from '@/i18n';
import {PACKET_COLOURS} from '../packetColours';
import {GoldButton} from './GoldButton';

type ShortCodeDialogProps = {
  theme: ThemeKey;
  /** Without one the dialog does not show. */
  code: string | undefined;
  /** Asks the owner to hide it. */
  confirmAction: () => void;
};

/** Shows the code that a receiver types to claim a packet. */
export function ShortCodeDialog({theme, code, confirmAction}: ShortCodeDialogProps) {
  if (code === undefined) return null;
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  const title = t('page.Red_Share_ShortCode');
  return (
    <Layer level="sheet">
      <Backdrop label={title} onPress={confirmAction}>
        <DialogCard
          theme={theme}
          confirmTitle={t('page.Common_Confirm')}
          confirmColor={PACKET_COLOURS.red}
          confirmAction={confirmAction}
        >
          <View style={styles.body}>
            <Text role="heading" style={[styles.title, {color: txtDarkColor}]}>
              {title}
            </Text>
            <Text selectable style={[styles.line, {color: txtGrayColor}]}>
              {title}：<Text style={{color: txtDarkColor}}>{code}</Text>
            </Text>
            <View style={styles.copy}>
              <GoldButton icon={ICONS.vq_copy} title={t('page.Common_Copy')} onPress={() => void copyText(code)} />
            </View>
          </View>
        </DialogCard>
      </Backdrop>
    </Layer>
  );
}

const styles = StyleSheet.create({
  body: {gap: 12, paddingHorizontal: 20, paddingVertical: 26},
  title: {marginHorizontal: 44, fontSize: 17, textAlign: 'center'},
  line: {fontSize: StyleConstants.textBig, textAlign: 'center'},
  copy: {position: 'absolute', top: 16, right: 20},
});
