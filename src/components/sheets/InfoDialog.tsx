import type {ReactNode} from 'react';
import {ScrollView, StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Backdrop} from '@/core/overlay/Backdrop';
import {DialogCard} from '@/core/overlay/DialogCard';
import {overlay} from '@/core/overlay/overlay';
import {t} from '@/i18n';
import {FormatExamples} from './FormatExamples';

type InfoOptions = {
  theme: ThemeKey;
  title?: string;
  content?: string;
  /** Drawn below the content. */
  info?: ReactNode;
  confirmTitle?: string;
};

type FormatTipOptions = {
  theme: ThemeKey;
  title?: string;
  /** Leaves out all that is about the password. */
  isCredit?: boolean;
};

const slot = overlay.slot('alert');

function InfoCard({theme, title, content, info, confirmTitle, style}: InfoOptions & {style: StyleProp<ViewStyle>}) {
  const {txtDarkColor, txtGrayColor, lineColor_02} = THEME_PALETTES[theme];
  return (
    <Backdrop color="rgba(0,0,0,0.3)" label={title || content}>
      <DialogCard
        theme={theme}
        style={style}
        lineColor={lineColor_02}
        buttonHeight={44}
        confirmTitle={confirmTitle || t('page.Common_Confirm')}
        confirmAction={slot.hide}
      >
        {!!title && (
          <Text role="heading" numberOfLines={4} style={[styles.title, {color: txtDarkColor}]}>
            {title}
          </Text>
        )}
        {!!content && (
          <ScrollView bounces={false} showsVerticalScrollIndicator={false} style={styles.scroll}>
            <Text style={[styles.content, {color: title && !DeviceInfo.isPad ? txtGrayColor : txtDarkColor}]}>
              {content}
            </Text>
          </ScrollView>
        )}
        {info}
      </DialogCard>
    </Backdrop>
  );
}

/** One message card at a time above the whole app. It outlives the screen that opened it; only its button closes it. */
export const InfoDialog = {
  /** Returns what closes this card, but not one that has replaced it. */
  show: (options: InfoOptions) => slot.show(<InfoCard {...options} style={styles.message} />),

  /** The rules for a UID and a password, with good and bad examples. */
  showTipRister({theme, title, isCredit = false}: FormatTipOptions) {
    const rules = t('page.Common_Reg_Uid');
    const content = isCredit ? rules.split('2.')[0]?.trim() : rules;
    const info = <FormatExamples theme={theme} isUidOnly={isCredit} />;
    slot.show(<InfoCard theme={theme} title={title} content={content} info={info} style={styles.tip} />);
  },
};

const styles = StyleSheet.create({
  message: {maxHeight: '60%', paddingTop: 15},
  tip: {width: '80%', paddingTop: 15},
  title: {paddingHorizontal: 15, marginBottom: 15, fontSize: 17, textAlign: 'center'},
  scroll: {flexGrow: 0, marginBottom: 15},
  content: {paddingHorizontal: 15, fontSize: StyleConstants.textNormal, lineHeight: 24},
});
