import {View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import type {ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import type {Sparse, UserReport} from '@/core/store/userRecord';
import {t} from '@/i18n';
import {reportFigures, reportTitle} from './figures';
import {MyTabStyles} from './myTabStyles';
import {FigureLabel, FigureValue, MoreMark} from './sectionParts';

type ReportBlockProps = {
  theme: ThemeKey;
  report: Sparse<UserReport> & {ClosingDate?: string};
  onPress: () => void;
};

export function ReportBlock({theme, report, onPress}: ReportBlockProps) {
  return (
    <DebouncedTouchable activeOpacity={0.8} onPress={onPress} style={MyTabStyles.my_report}>
      <View style={MyTabStyles.my_header}>
        <Text style={MyTabStyles.my_title(theme)}>{reportTitle(report.ClosingDate)}</Text>
        <MoreMark theme={theme} text={t('page.Common_See_More')} />
      </View>
      <View style={MyTabStyles.my_figures}>
        {reportFigures(report).map(({label, value}, index) => (
          <View key={index} style={MyTabStyles.my_figure}>
            <FigureValue theme={theme} text={value} />
            <FigureLabel theme={theme} text={label} />
          </View>
        ))}
      </View>
    </DebouncedTouchable>
  );
}
