import {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {ActionSheetHandle} from '@/components/sheets/ActionSheet';
import {CurrencySheet} from '@/components/sheets/CurrencySheet';
import {DATE_PICKER} from '@/components/sheets/pickerColumns';
import {PickerSheet, type PickerSheetHandle} from '@/components/sheets/PickerSheet';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {TouchableProps} from '@/core/look/Touchable';
import {useEvenTitles} from '@/core/look/useEvenTitles';
import {t} from '@/i18n';

/** The empty text stands for all currencies. */
type CurrencyFilter = {value: string; currencies: readonly {Currency: string}[]; onChange: (currency: string) => void};

/** The picker always opens on the first title, which is that of all types. */
type TypeFilter = {index: number; titles: readonly string[]; onChange: (index: number) => void};

/** Months are written "yy-MM". `count` of them are offered, this one first. */
type MonthFilter = {value: string; count: 2 | 3; onChange: (month: string) => void};

type RecordFilterBarProps = {
  theme: ThemeKey;
  currency?: CurrencyFilter;
  type?: TypeFilter;
  month: MonthFilter;
  /** Casts a shadow. */
  isAngPao?: boolean;
};

/** The drop-down cells above a list of records, each with its picker. */
export function RecordFilterBar({theme, currency, type, month, isAngPao}: RecordFilterBarProps) {
  const currencySheet = useRef<ActionSheetHandle>(null);
  const typeSheet = useRef<PickerSheetHandle>(null);
  const monthSheet = useRef<PickerSheetHandle>(null);
  const allCurrencies = t('page.Wallet_Currency_All');
  const confirm = t('page.Common_Confirm');

  const currencyTitle = currency && (currency.value || allCurrencies);
  const typeTitle = type?.titles[type.index];
  const shownTitles = [currencyTitle, typeTitle, month.value].filter((title) => title !== undefined);
  const {ruler, ...fitting} = useEvenTitles(shownTitles, {fontSize: StyleConstants.textBig, beside: BESIDE_TITLE});
  const look = {...fitting, theme};

  return (
    <View style={[styles.bar, isAngPao && styles.shadow, {backgroundColor: THEME_PALETTES[theme].bgColor}]}>
      {ruler}
      {currency && (
        <>
          <Cell {...look} title={currencyTitle} onPress={() => currencySheet.current?.show()} />
          <View style={styles.divider} />
          <CurrencySheet
            ref={currencySheet}
            theme={theme}
            currencys={[{Currency: allCurrencies}, ...currency.currencies]}
            callback={({title}, index) => currency.onChange(index === 0 ? '' : title)}
          />
        </>
      )}
      {type && (
        <>
          <Cell {...look} title={typeTitle} onPress={() => typeSheet.current?.showData()} />
          <View style={styles.divider} />
          <PickerSheet
            ref={typeSheet}
            title={t('page.Common_Type')}
            confirm={confirm}
            data={type.titles}
            callBackDataValue={(_, index) => type.onChange(index)}
          />
        </>
      )}
      <Cell {...look} title={month.value} onPress={() => monthSheet.current?.showDate([month.value])} />
      <PickerSheet
        ref={monthSheet}
        title={t('page.Date_Choose_Title')}
        confirm={confirm}
        type={DATE_PICKER}
        isOrder={month.count === 2}
        isTransfer={month.count === 3}
        callBackDateValue={([chosen]) => chosen && month.onChange(chosen)}
      />
    </View>
  );
}

const ARROW_SIZE = 14;
const GAP = 5;
const INSET = 4;
const BESIDE_TITLE = 2 * INSET + GAP + ARROW_SIZE;

type CellProps = Pick<TouchableProps, 'onLayout' | 'onPress'> & {theme: ThemeKey; title?: string; fontSize: number};

function Cell({theme, title, fontSize, ...handlers}: CellProps) {
  return (
    <DebouncedTouchable {...handlers} style={styles.cell}>
      <Text numberOfLines={1} style={[styles.title, {fontSize, color: THEME_PALETTES[theme].txtDarkColor}]}>
        {title}
      </Text>
      <SvgIcon name={ICONS.vq_drop_sel} size={ARROW_SIZE} />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  bar: {height: 44, flexDirection: 'row', alignItems: 'center', paddingLeft: 10, zIndex: 10002},
  shadow: {boxShadow: '0 1px 2px rgba(0, 0, 0, 0.12)'},
  cell: {
    flex: 1,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: GAP,
    paddingHorizontal: INSET,
  },
  title: {flexShrink: 1},
  divider: {width: 1, height: 20, backgroundColor: '#B8BBC2'},
});
