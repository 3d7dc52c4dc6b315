import {Image, View, type StyleProp, type TextStyle} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {useWholeWords} from '@/platform/views/useShrinkToFit';
import {MyTabStyles} from './myTabStyles';
import {TOOLS, type Tool} from './tools';

type ToolGridProps<Offered> = {theme: ThemeKey; tools: Offered[]; onPress: (tool: Offered) => void};

const TOOLS_IN_ROW = 5;
/** Of a Latin letter on average, in font sizes. */
const LETTER_WIDTH = 0.58;

/** On a tablet all the tools share one row. */
function cellWidth(count: number) {
  const slots = DeviceInfo.isPad ? Math.max(TOOLS_IN_ROW, count) : TOOLS_IN_ROW;
  return Math.floor((DeviceInfo.deviceWidth - 2 * StyleConstants.designSpace) / slots);
}

/** Small enough that no word breaks in its middle, as Malay ones would on a narrow phone. */
function labelSize(tools: Tool[], width: number) {
  const words = tools.flatMap((tool) => t(TOOLS[tool].label).split(/[^a-z]/i));
  const longest = Math.max(...words.map((word) => word.length));
  return Math.min(StyleConstants.textMin, width / (longest * LETTER_WIDTH));
}

export function ToolGrid<Offered extends Tool>({theme, tools, onPress}: ToolGridProps<Offered>) {
  const title = t('page.Common_Tools');
  const width = cellWidth(tools.length);
  const labelStyle = [MyTabStyles.my_tool_label(theme, labelSize(tools, width)), MyTabStyles.my_centred];
  return (
    <>
      <View style={MyTabStyles.my_header}>
        <Text role="heading" style={MyTabStyles.my_title(theme)}>
          {title}
        </Text>
      </View>
      <View role="toolbar" aria-label={title} style={MyTabStyles.my_tools}>
        {tools.map((tool) => (
          <DebouncedTouchable key={tool} onPress={() => onPress(tool)} style={[MyTabStyles.my_tool, {width}]}>
            <Image aria-hidden source={IMAGES[TOOLS[tool].image]} style={MyTabStyles.my_tool_image} />
            <Label text={t(TOOLS[tool].label)} style={labelStyle} />
          </DebouncedTouchable>
        ))}
      </View>
    </>
  );
}

function Label({text, style}: {text: string; style: StyleProp<TextStyle>}) {
  return (
    <Text {...useWholeWords(text)} style={style}>
      {text}
    </Text>
  );
}
