import {StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '../../core/look/DebouncedTouchable';
import {StyleConstants} from '../../core/look/styleConstants';
import {Text} from '../../core/look/Text';

/** `label` names a button that has no title. With neither, its place stays empty. */
type HeadButton = {title?: string; label?: string; color: string; onPress: () => void};

type SheetHeadProps = {title?: string; color: string; backgroundColor: string; left: HeadButton; right: HeadButton};

/** The top row of a sheet: a title between two text buttons. */
export function SheetHead({title, color, backgroundColor, left, right}: SheetHeadProps) {
  return (
    <View style={[styles.head, {backgroundColor}]}>
      <Side {...left} />
      <View style={[styles.centre, !left.title && !right.title && styles.wide]}>
        {!!title && (
          <Text role="heading" numberOfLines={2} style={[styles.title, {color}]}>
            {title}
          </Text>
        )}
      </View>
      <Side {...right} isRight />
    </View>
  );
}

function Side({title, label, color, onPress, isRight}: HeadButton & {isRight?: boolean}) {
  return (
    <View style={[styles.side, isRight && styles.right]}>
      {!!(title || label) && (
        <DebouncedTouchable aria-label={title || label} style={styles.button} onPress={() => onPress()}>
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
  side: {flex: 3, flexDirection: 'row', pointerEvents: 'box-none'},
  right: {justifyContent: 'flex-end'},
  centre: {flex: 4, justifyContent: 'center', pointerEvents: 'none'},
  wide: {flex: 30},
  title: {fontSize: StyleConstants.textBig, textAlign: 'center'},
  button: {flexShrink: 1, minWidth: 60, justifyContent: 'center', paddingHorizontal: 15},
  buttonTitle: {fontSize: StyleConstants.textNormal},
});
