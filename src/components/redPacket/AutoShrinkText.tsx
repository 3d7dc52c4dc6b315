import {useState} from 'react';
import {StyleSheet, View, type LayoutChangeEvent, type StyleProp, type TextStyle} from 'react-native';
import {Text} from '@/core/look/Text';

const LEADING = 3;

type AutoShrinkTextProps = {
  fontSizeMax: number;
  fontSizeMin?: number;
  /** The height that the text has to fit. */
  autoHeight: number;
  style?: StyleProp<TextStyle>;
  children: string | null | undefined;
};

/** A text at the largest size that fits, unseen until that is found. What is too long even at the smallest is cut. */
export function AutoShrinkText(props: AutoShrinkTextProps) {
  return <ShrinkingText key={props.children} {...props} />;
}

function ShrinkingText({fontSizeMax, fontSizeMin = 12, autoHeight, style, children}: AutoShrinkTextProps) {
  const [fontSize, setFontSize] = useState(fontSizeMax);
  const [isShown, setShown] = useState(false);
  const lineHeight = fontSize + LEADING;

  function measure({nativeEvent}: LayoutChangeEvent) {
    if (nativeEvent.layout.height <= autoHeight || fontSize <= fontSizeMin) setShown(true);
    else setFontSize(Math.max(fontSizeMin, fontSize - 1));
  }

  return (
    <View style={styles.box}>
      <Text
        numberOfLines={isShown ? Math.max(1, Math.floor(autoHeight / lineHeight)) : undefined}
        onLayout={isShown ? undefined : measure}
        style={[style, {fontSize, lineHeight}, !isShown && styles.onTrial]}
      >
        {children}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {alignSelf: 'stretch'},
  // Out of the flow, where the height of the area around it cannot cut the measure short.
  onTrial: {position: 'absolute', left: 0, right: 0, opacity: 0},
});
