import {memo} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {NavBar} from '@/components/navBar/NavBar';
import {PageScroller} from '@/components/page/PageScroller';
import {DateUtil} from '@/core/basics/dateUtil';
import {CommonStyles} from '@/core/look/commonStyles';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {BaseScreen} from '@/core/navigation/BaseScreen';

const MONTH_NAMES = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '十一', '十二'];
const DAY_NAMES = ['日', '一', '二', '三', '四', '五', '六'];
const MONTHS_AROUND = 50;
const LINE_HEIGHT = 42;
/** The title, the names of the days, and six weeks. */
const MONTH_HEIGHT = 8 * LINE_HEIGHT;

const dayOf = (date: Date) => DateUtil.dateFormat(date, 'yyyy-MM-dd');
const monthOf = (date: Date) => DateUtil.dateFormat(date, 'yyyy-MM');

type State = {current: string};

/** A calendar in which a day can be marked. Nothing follows from the mark. */
export class ChatSearchDateScreen extends BaseScreen<'chatSearchDate', object, State> {
  private readonly today = new Date();
  private readonly months = Array.from(
    {length: 2 * MONTHS_AROUND + 1},
    (_, index) => new Date(this.today.getFullYear(), this.today.getMonth() + index - MONTHS_AROUND, 1),
  );

  state: State = {current: dayOf(this.today)};

  private handleDay = (current: string) => this.setState({current});

  render() {
    const {theme} = this.props;
    const {current} = this.state;
    return (
      <View style={CommonStyles.container(theme)}>
        <NavBar theme={theme} title="按日期查找" />
        <FlatList
          data={this.months}
          keyExtractor={monthOf}
          initialScrollIndex={MONTHS_AROUND}
          initialNumToRender={3}
          windowSize={3}
          renderScrollComponent={(props) => <PageScroller {...props} />}
          getItemLayout={(_, index) => ({index, length: MONTH_HEIGHT, offset: MONTH_HEIGHT * index})}
          renderItem={({item}) => (
            <Month
              theme={theme}
              first={item}
              marked={current.startsWith(monthOf(item)) ? current : ''}
              onDay={this.handleDay}
            />
          )}
        />
      </View>
    );
  }
}

type MonthProps = {theme: ThemeKey; first: Date; marked: string; onDay: (day: string) => void};

const Month = memo(function Month({theme, first, marked, onDay}: MonthProps) {
  const palette = THEME_PALETTES[theme];
  const [year, month] = [first.getFullYear(), first.getMonth()];
  const days = Array.from({length: new Date(year, month + 1, 0).getDate()}, (_, index) =>
    dayOf(new Date(year, month, index + 1)),
  );
  return (
    <View style={styles.month}>
      <Text style={[styles.title, {color: palette.txtDarkColor}]}>{`${MONTH_NAMES[month]}月 ${year}`}</Text>
      <View style={styles.grid}>
        {DAY_NAMES.map((name) => (
          <View key={name} style={styles.cell}>
            <Text style={[styles.day, {color: palette.txtGrayColor}]}>{name}</Text>
          </View>
        ))}
        {Array.from({length: first.getDay()}, (_, index) => (
          <View key={index} style={styles.cell} />
        ))}
        {days.map((day, index) => (
          <Touchable
            key={day}
            aria-label={day}
            aria-selected={day === marked}
            style={styles.cell}
            onPress={() => onDay(day)}
          >
            <View style={[styles.mark, day === marked && {backgroundColor: palette.themeColor}]}>
              <Text style={[styles.day, {color: day === marked ? palette.btnColor : palette.txtDarkColor}]}>
                {index + 1}
              </Text>
            </View>
          </Touchable>
        ))}
      </View>
    </View>
  );
});

const centred = {alignItems: 'center', justifyContent: 'center'} as const;

const styles = StyleSheet.create({
  month: {height: MONTH_HEIGHT, paddingHorizontal: 10},
  title: {lineHeight: LINE_HEIGHT, textAlign: 'center', fontSize: StyleConstants.textBig},
  grid: {flexDirection: 'row', flexWrap: 'wrap'},
  cell: {...centred, width: '14.28%', height: LINE_HEIGHT},
  mark: {...centred, width: 32, height: 32, borderRadius: 3},
  day: {fontSize: StyleConstants.textNormal},
});
