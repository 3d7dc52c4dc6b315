import type {ReactElement} from 'react';
import {StyleSheet, View} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Backdrop} from './Backdrop';
import {DialogCard, type DialogButtons} from './DialogCard';
import {Layer} from './Layer';
import type {OverlayLevel} from './overlay';

type ConfirmModalProps = DialogButtons & {
  visible: boolean;
  title?: string;
  /** A text, or an element that is drawn as it is. */
  content?: string | ReactElement;
  theme: ThemeKey;
  /** That of a screen's alert unless given. */
  level?: OverlayLevel;
};

/** A dialog that only its owner hides: neither its buttons nor the back button do. */
export function ConfirmModal({visible, title, content, theme, level = 'alert', ...buttons}: ConfirmModalProps) {
  if (!visible) return null;
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <Layer level={level}>
      <Backdrop role="alertdialog" label={title}>
        <DialogCard theme={theme} {...buttons}>
          <View style={styles.head}>
            {!!title && (
              <Text role="heading" style={[styles.title, {color: txtDarkColor}]}>
                {title}
              </Text>
            )}
            {typeof content === 'string' ? (
              <Text style={[styles.text, {color: txtGrayColor}]}>{content}</Text>
            ) : (
              content
            )}
          </View>
        </DialogCard>
      </Backdrop>
    </Layer>
  );
}

const styles = StyleSheet.create({
  head: {alignItems: 'center', padding: 20},
  title: {maxWidth: '100%', fontSize: 17, textAlign: 'center'},
  text: {marginTop: 10, fontSize: StyleConstants.textSmall, textAlign: 'center'},
});
