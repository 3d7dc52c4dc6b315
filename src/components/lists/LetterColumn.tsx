import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';

export type LetterColumnProps = {
  theme: ThemeKey;
  letters: readonly string[];
  /** The height that the column is fitted into; the device's unless given. */
  height?: number;
  /** Moves the column up. */
  topHeight?: number;
  onPress: (index: number) => void;
};

const LARGEST_CELL = 20;
const KEPT_FREE = 100;

/** The letters at the right edge of a list. They are tapped in quick succession, so no press is filtered. */
export function LetterColumn({theme, letters, height, topHeight = 0, onPress}: LetterColumnProps) {
  const [selIndex, setSelIndex] = useState(-1);
  const palette = THEME_PALETTES[theme];
  const space = Math.max((height || DeviceInfo.deviceHeight) - DeviceInfo.navH - KEPT_FREE, 0);
  const columnHeight = Math.min(space, LARGEST_CELL * letters.length);
  const side = columnHeight / letters.length;
  const cell = {width: side, height: side, borderRadius: side / 2};

  return (
    <View style={[styles.column, {top: (space - columnHeight) / 2 - topHeight}]}>
      {letters.map((letter, index) => {
        const isChosen = index === selIndex;
        return (
          <Touchable
            key={letter}
            aria-selected={isChosen}
            style={styles.target}
            onPress={() => {
              setSelIndex(isChosen ? -1 : index);
              onPress(index);
            }}
          >
            <View style={[styles.cell, cell, isChosen && {backgroundColor: palette.themeColor}]}>
              <Text style={[styles.letter, {color: isChosen ? palette.txtWhiteColor : palette.txtDarkColor}]}>
                {letter.toUpperCase()}
              </Text>
            </View>
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {position: 'absolute', right: 0, width: 40, zIndex: 2},
  target: {alignItems: 'center'},
  cell: {alignItems: 'center', justifyContent: 'center'},
  letter: {fontWeight: 'bold', fontSize: StyleConstants.textSmaller},
});
