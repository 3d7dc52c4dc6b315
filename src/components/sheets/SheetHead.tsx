import {StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';

export type SheetTitles = {title?: string; cancelTitle?: string; confirmTitle?: string};

type SheetHeadProps = SheetTitles & {
  theme: ThemeKey;
  onCancel: () => void;
  onConfirm: () => void;
  /** Keeps the left button, under this name, when it has no title. */
  cancelLabel?: string;
  backgroundColor?: string;
  confirmColor?: string;
};

type SideProps = {title?: string; label?: string; color: string; onPress: () => void; isRight?: boolean};

/** The top row of a sheet: a title between two text buttons. Nothing when there is none of the three. */
export function SheetHead({theme, title, cancelTitle, confirmTitle, ...props}: SheetHeadProps) {
  const hasButtons = Boolean(cancelTitle || confirmTitle);
  if (!title && !hasButtons) return null;

  const {bgColor, txtDarkColor, txtGrayColor, txtThemeColor} = THEME_PALETTES[theme];
  return (
    <View style={[styles.head, {backgroundColor: props.backgroundColor ?? bgColor}]}>
      <Side title={cancelTitle} label={props.cancelLabel} color={txtGrayColor} onPress={props.onCancel} />
      <View style={styles.centre}>
        {!!title && (
          <Text role="heading" numberOfLines={2} style={[styles.title, {color: txtDarkColor}]}>
            {title}
          </Text>
        )}
      </View>
      <Side isRight title={confirmTitle} color={props.confirmColor ?? txtThemeColor} onPress={props.onConfirm} />
    </View>
  );
}

function Side({title, label, color, onPress, isRight}: SideProps) {
  return (
    <View style={[styles.side, isRight && styles.right]}>
      {!!(title || label) && (
        <DebouncedTouchable
          aria-label={title || label}
          style={[styles.button, isRight && styles.rightButton]}
          onPress={() => onPress()}
        >
          <Text numberOfLines={2} style={[styles.buttonTitle, {color, textAlign: isRight ? 'right' : 'left'}]}>
            {title}
          </Text>
        </DebouncedTouchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: {height: 50, flexDirection: 'row', pointerEvents: 'box-none'},
  // The title takes what the buttons leave.
  side: {flexGrow: 1, minWidth: 50, flexDirection: 'row', pointerEvents: 'box-none'},
  right: {justifyContent: 'flex-end'},
  centre: {flexShrink: 1, justifyContent: 'center', pointerEvents: 'none'},
  title: {fontSize: StyleConstants.textBig, textAlign: 'center'},
  button: {minWidth: 50, justifyContent: 'center', paddingLeft: 15, paddingRight: 8},
  rightButton: {paddingLeft: 8, paddingRight: 15},
  buttonTitle: {fontSize: StyleConstants.textNormal},
});
