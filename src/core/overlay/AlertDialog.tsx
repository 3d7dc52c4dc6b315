import {Image, type ImageProps} from 'expo-image';
import {useImperativeHandle, useState, type ReactElement, type Ref} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type Palette, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {useAnnouncement} from '@/core/look/useAnnouncement';
import {Backdrop} from './Backdrop';
import {DialogCard} from './DialogCard';
import {Layer} from './Layer';

export type AlertOptions = {
  title?: string;
  /** A text, or an element that is drawn as it is. */
  content?: string | ReactElement;
  /** A button shows only when it has a title. */
  confirmTitle?: string;
  confirmAction?: () => void;
  cancelTitle?: string;
  cancelAction?: () => void;
  /** Runs when the back button has closed the dialog. */
  autoCloseAction?: () => void;
  theme?: ThemeKey;
  /** Centres a text content. */
  isCenter?: boolean;
  /** Puts a warning mark before the content. */
  isWarn?: boolean;
  /** Draws a text content dark instead of grey. */
  isDark?: boolean;
  icon?: ImageProps['source'];
  /** The caption of `icon`. */
  iconName?: string;
};

/** `hide` is for a question that time has answered. */
export type AlertHandle = {show: (options: AlertOptions) => void; hide?: () => void};

type AlertDialogProps = {
  /** A screen's dialog, or the app container's, which lies above the update, maintenance and error dialogs. */
  level?: 'alert' | 'containerAlert';
  ref?: Ref<AlertHandle>;
};

/** A card with one or two buttons. It hides itself before it runs an action, so that the action can show the next. */
export function AlertDialog({level = 'alert', ref}: AlertDialogProps) {
  const [options, setOptions] = useState<AlertOptions>();
  useImperativeHandle(ref, () => ({show: setOptions, hide: () => setOptions(undefined)}), []);
  if (!options) return null;

  const {title, confirmTitle, confirmAction, cancelTitle, cancelAction, autoCloseAction, theme = 'normal'} = options;
  const palette = THEME_PALETTES[theme];
  const closeThen = (action?: () => void) => () => {
    setOptions(undefined);
    action?.();
  };

  return (
    <Layer level={level}>
      <Backdrop role="alertdialog" label={title || textOf(options)} onBack={closeThen(autoCloseAction)}>
        <DialogCard
          theme={theme}
          cancelTitle={cancelTitle}
          cancelAction={closeThen(cancelAction)}
          confirmTitle={confirmTitle}
          confirmAction={closeThen(confirmAction)}
        >
          <AlertHead options={options} palette={palette} />
        </DialogCard>
      </Backdrop>
    </Layer>
  );
}

const textOf = ({content}: AlertOptions) => (typeof content === 'string' ? content : undefined);

function AlertHead({options, palette}: {options: AlertOptions; palette: Palette}) {
  const {title, content, icon, iconName, isCenter, isWarn, isDark} = options;
  const text = textOf(options);
  const dark = {color: palette.txtDarkColor};
  useAnnouncement([title, text].filter(Boolean).join('\n'));

  return (
    <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.head}>
      {!!title && (
        <Text role="heading" style={[styles.title, dark]}>
          {title}
        </Text>
      )}
      {typeof content !== 'string' && content}
      {!!icon && (
        <View style={styles.iconRow}>
          <Image source={icon} contentFit="contain" style={styles.icon} />
          <Text style={[styles.iconName, dark]}>{iconName}</Text>
        </View>
      )}
      {!!(isWarn || text) && (
        <View style={styles.textRow}>
          {isWarn && <Image source={IMAGES.vq_status_warn} style={styles.warning} />}
          {!!text && (
            <Text style={[styles.text, isDark ? dark : {color: palette.txtGrayColor}, isCenter && styles.centred]}>
              {text}
            </Text>
          )}
        </View>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  head: {alignItems: 'center', gap: 12, paddingHorizontal: 20, paddingVertical: 24},
  title: {maxWidth: '100%', fontSize: 17, textAlign: 'center'},
  iconRow: {width: '100%', flexDirection: 'row', alignItems: 'center', gap: 10},
  icon: {width: 52, height: 52, borderRadius: 5},
  iconName: {flex: 1, fontSize: StyleConstants.textBig, fontWeight: 'bold'},
  textRow: {width: '100%', flexDirection: 'row', justifyContent: 'center', gap: 6},
  warning: {width: 18, height: 18, marginTop: 2},
  text: {flexShrink: 1, fontSize: StyleConstants.textSmall, lineHeight: 22},
  centred: {textAlign: 'center'},
});
