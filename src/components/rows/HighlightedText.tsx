import type {TextProps} from 'react-native';
import {Text} from '@/core/look/Text';

type Props = Omit<TextProps, 'children'> & {text: string; words: string; color: string};

/** A text in which every occurrence of the words, in any letter case, has a colour of its own. */
export function HighlightedText({text, words, color, ...whole}: Props) {
  const pieces = words ? text.split(new RegExp(`(${words.replace(/[$()*+.?[\\\]^{|}]/g, '\\$&')})`, 'i')) : [text];
  return (
    <Text {...whole}>
      {pieces.map((piece, index) =>
        index % 2 ? (
          <Text key={index} style={{color}}>
            {piece}
          </Text>
        ) : (
          piece
        ),
      )}
    </Text>
  );
}
