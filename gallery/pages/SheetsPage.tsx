/*
 * Opens action sheets, pickers, a currency sheet, a language sheet and information dialogs from
 * rows and chips, and shows the arguments of the last callback. Two helper components each join a
 * row to a sheet and open it through a ref, so every sample has a sheet of its own. The dialogs
 * need no element on this page, as they are shown by calls on `InfoDialog`. What the sheets choose
 * arrives at one reporting function, which keeps the arguments as an array.
 */
import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SettingRow} from '@/components/rows/SettingRow';
import {
  ActionSheet,
  type ActionSheetHandle,
  type ActionSheetProps,
  type SheetAction,
} from '@/components/sheets/ActionSheet';
import {CurrencyChip} from '@/components/sheets/CurrencyChip';
import {CurrencySheet} from '@/components/sheets/CurrencySheet';
import {InfoDialog} from '@/components/sheets/InfoDialog';
import {LanguageSheet, type LanguageSheetHandle} from '@/components/sheets/LanguageSheet';
import type {Preselection} from '@/components/sheets/pickerColumns';
import {PickerSheet, type PickerSheetHandle, type PickerSheetProps} from '@/components/sheets/PickerSheet';
import {IMAGES} from '@/core/look/images';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';
import {usePacks} from '../usePacks';

/**
 * `report` takes any number of values because the sheets call back with different arguments, and
 * one reporter serves them all.
 */
type Opener = PageProps & {name: string; report: (...values: unknown[]) => void};

const LONG = 'A choice whose title goes on for much longer than any row of a phone can hold in one line';
/**
 * This text and the Chinese one contain no spaces, so a row can't wrap them at a space as it can
 * the English one.
 */
const THAI = 'กรุณาเลือกวิธีที่ต้องการใช้รับเงินคืนจากธุรกรรมนี้';
const CHINESE = '请选择您希望用来接收这笔交易退款的方式和银行账户';
/**
 * Runs from `+1` to `+200`, which puts the preselected `+60` at index 59 and makes the picker
 * start far down its list. The first eight also feed the action sheet limited to five lines,
 * leaving three beyond the limit.
 */
const CODES = Array.from({length: 200}, (_, index) => `+${index + 1}`);

/**
 * `name` and `report` are taken out so they don't reach the sheet as props. The theme stays in the
 * rest because the sheet needs it as well as the row.
 */
function Actions({name, report, ...props}: Opener & Omit<ActionSheetProps<SheetAction>, 'callback'>) {
  const sheet = useRef<ActionSheetHandle>(null);
  return (
    <>
      <SettingRow theme={props.theme} title={name} callback={() => sheet.current?.show()} />
      <ActionSheet {...props} ref={sheet} callback={report} />
    </>
  );
}

/**
 * `on` is not a prop of the sheet: it goes to `showData` at each press, so the picker is given its
 * preselection on every opening. Data and date pickers answer through different callbacks, and
 * both lead to the same reporter.
 */
function Picker({name, theme, report, on, ...props}: Opener & PickerSheetProps & {on?: Preselection}) {
  const sheet = useRef<PickerSheetHandle>(null);
  return (
    <>
      <SettingRow theme={theme} title={name} callback={() => sheet.current?.showData(on)} />
      <PickerSheet {...props} ref={sheet} callBackDataValue={report} callBackDateValue={report} />
    </>
  );
}

export function SheetsPage({theme}: PageProps) {
  usePacks('brand');
  const [reported, setReported] = useState<unknown[]>();
  const languages = useRef<LanguageSheetHandle>(null);
  const currencies = useRef<ActionSheetHandle>(null);
  // Gathers the arguments into one array, so the language sheet's key and index appear as a pair.
  // Each call replaces the previous report.
  const report = (...values: unknown[]) => setReported(values);
  const shared = {theme, report};
  const [cancel, confirm, choose] = [t('page.Common_Cancel'), t('page.Common_Confirm'), t('page.Common_Choose')];
  // Shared by the two date pickers, which pass no `data`. One of them starts on 31 January 2024,
  // and turning its month to February meets a month without a day 31.
  const dates = {...shared, type: 1, title: t('page.Date_Choose_Title'), confirm, cancel};
  const pictured = ['Warning', LONG].map((title) => ({title, icon: IMAGES.vq_status_warn, size: 24}));
  // Functions and not options, so that no dialog opens until its row is pressed. The long message
  // repeats its text 12 times to exceed the height of a phone.
  const dialogs = {
    'Short message': () => InfoDialog.show({theme, content: `${THAI}\n${CHINESE}`}),
    'Long message': () =>
      InfoDialog.show({theme, title: t('page.Common_Service_Agreement'), content: t('page.Common_Reg_Uid').repeat(12)}),
    'Format tip': () => InfoDialog.showTipRister({theme, title: t('page.Common_Tip_Warm')}),
    'Credit tip': () => InfoDialog.showTipRister({theme, title: t('page.Common_Tip_Warm'), isCredit: true}),
  };
  // Two chips open this one sheet; the other two have no press handler and are for display only.
  const openCurrencies = () => currencies.current?.show();

  // The first entry of the currency sheet is a translated label placed in the `Currency` field, so
  // a reported currency isn't necessarily a code. The picker with an empty `data` list shows what
  // opens when there is nothing to choose.
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Currency chips">
        <View style={styles.chips}>
          <CurrencyChip theme={theme} currency="MYR" hasIcon hasBorder onPress={openCurrencies} />
          <CurrencyChip theme={theme} currency="THB" hasBorder onPress={openCurrencies} />
          <CurrencyChip theme={theme} currency="IDR" hasIcon hasSelectIcon={false} />
          <CurrencyChip theme={theme} hasIcon hasBorder />
        </View>
        <CurrencySheet
          ref={currencies}
          theme={theme}
          currencys={[t('page.Wallet_Currency_All'), 'MYR', 'THB'].map((Currency) => ({Currency}))}
          callback={report}
        />
      </Specimen>
      <Specimen title="Action sheets">
        <View>
          <Actions
            {...shared}
            name="Picture source"
            actions={[t('page.Common_Camera'), t('page.Common_Photo')]}
            bottomTitle={cancel}
          />
          <Actions
            {...shared}
            name="Five of eight"
            actions={CODES.slice(0, 8)}
            maxLines={5}
            title={choose}
            cancelTitle={cancel}
            confirmTitle={confirm}
          />
          <Actions {...shared} name="Images at the left" actions={pictured} isImage title={LONG} />
          <Actions {...shared} name="Images in the centre" actions={pictured} isCenter />
          <Actions
            {...shared}
            name="Thai and Chinese"
            actions={[THAI, CHINESE]}
            title={THAI}
            cancelTitle="ยกเลิก"
            confirmTitle="确认"
          />
          <SettingRow theme={theme} title="Languages" callback={() => languages.current?.show()} />
          <LanguageSheet ref={languages} theme={theme} callback={({key}, index) => report(key, index)} />
        </View>
      </Specimen>
      <Specimen title="Pickers">
        <View>
          <Picker {...shared} name="Area codes" data={CODES} on={['+60']} title={choose} confirm={confirm} />
          <Picker {...shared} name="Long entries" data={[LONG, THAI, CHINESE]} />
          <Picker {...shared} name="No entries" data={[]} title={choose} confirm={confirm} />
          <Picker {...dates} name="Three months" isTransfer />
          <Picker {...dates} name="Full date" on={['2024', '01', '31']} />
        </View>
      </Specimen>
      <Specimen title="Dialogs">
        <View>
          {Object.entries(dialogs).map(([title, show]) => (
            <SettingRow key={title} theme={theme} title={title} callback={show} />
          ))}
        </View>
      </Specimen>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 10, backgroundColor: '#FFFFFF'},
});
