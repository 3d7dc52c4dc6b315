/*
 * Opens toasts, loading covers, menus, alerts and a bottom sheet from buttons, and shows what
 * their callbacks report. Two functions build named records, one of actions to run and one of
 * alert options, and a generic row of buttons hands the chosen entry to its `open` function.
 * Alerts go through a ref to a single dialog, whereas the sheet is mounted from the page's own
 * state. The callbacks that report end in the same state value.
 */
import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {AppButton} from '@/core/look/AppButton';
import {IMAGES} from '@/core/look/images';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {AlertDialog, type AlertHandle, type AlertOptions} from '@/core/overlay/AlertDialog';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {Loading} from '@/core/overlay/Loading';
import {Toast} from '@/core/overlay/Toast';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

/**
 * Milliseconds, so a spinner or loading cover is closed three seconds after it opens.
 */
const WAIT = 3000;
const CURRENCIES = ['MYR', 'THB', 'IDR', 'VND'].map((title) => ({title}));

type Report = (value: unknown) => void;

/**
 * `Toast.show` and `Loading.show` run at the moment of the press, and the function each returns is
 * what the timer calls later. Wrapping the call in another arrow function would delay the opening
 * instead and drop the closing function.
 */
function notices({theme}: PageProps, report: Report) {
  const menu = [t('page.Common_Scan'), t('page.Red_Receive_AngPao')].map((title) => ({title}));
  return {
    Spinner: () => setTimeout(Toast.show(t('page.List_Loading')), WAIT),
    Success: () => Toast.showSuccess({title: t('page.Common_Save_Success'), callback: () => report('toast over')}),
    'Long error': () => Toast.showError({title: t('page.Common_Reg_Password01')}),
    Loading: () => setTimeout(Loading.show(), WAIT),
    Menu: () => Toast.showPopMenu(menu, theme, report),
    'Left menu': () => Toast.showPopMenu(menu, theme, report, 0, 0, true),
    Currencies: () => Toast.showPopMenuCurrency(CURRENCIES, theme, report, 'THB'),
  };
}

/**
 * These are plain options without a theme, which `showAlert` adds on opening. `both` extends
 * `confirm`, so a change to the confirm action reaches every entry.
 */
function alerts(report: Report): Record<string, AlertOptions> {
  const title = t('page.Common_Account_Verify');
  const confirm = {confirmTitle: t('page.Common_Confirm'), confirmAction: () => report('confirmed')};
  const both = {...confirm, cancelTitle: t('page.Common_Cancel'), cancelAction: () => report('cancelled')};
  return {
    'Two buttons': {...both, title, content: t('page.Login_ID_Verify'), autoCloseAction: () => report('back')},
    'One button': {...confirm, title: t('page.Real_Name_Tip_User')},
    Warning: {...both, title, content: t('page.Common_Reg_Tip'), isWarn: true, isDark: true},
    Picture: {...both, title, icon: IMAGES.vq_avatar_default, iconName: 'Aisyah', content: title, isCenter: true},
    Element: {...confirm, title, content: <Text style={styles.amount}>MYR 1,250.00</Text>},
    'Very long': {...both, title, content: `${t('page.Common_Reg_Password01')}\n`.repeat(15)},
  };
}

/**
 * `Thing` is whatever `open` accepts: a function for the notices, an options object for the
 * alerts, and the value `true` for the sheet, where `open` is the state setter itself.
 */
function Openers<Thing>({
  title,
  things,
  open,
}: {
  title: string;
  things: Record<string, Thing>;
  open: (thing: Thing) => void;
}) {
  return (
    <Specimen title={title}>
      <View style={styles.openers}>
        {Object.entries(things).map(([name, thing]) => (
          <AppButton key={name} title={name} style={styles.opener} onPress={() => open(thing)} />
        ))}
      </View>
    </Specimen>
  );
}

export function OverlaysPage({theme}: PageProps) {
  const alert = useRef<AlertHandle>(null);
  // React calls a function given to a state setter instead of storing it, so callbacks should
  // report plain values.
  const [reported, setReported] = useState<unknown>();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  // Kept here and not inside the layer, so the text survives closing the sheet, which unmounts the
  // input. Each key typed renders the whole page again while the layer is open.
  const [note, setNote] = useState('');
  // The theme is spread last and overrides one in the options. Until the dialog has mounted the
  // ref is null and the call does nothing.
  const showAlert = (options: AlertOptions) => alert.current?.show({...options, theme});

  // Each key in the code field opens the loading cover with a timer of its own, so three quick
  // keys give three overlapping calls, each closed separately. The sheet's "Ask" button leaves the
  // sheet mounted, so the alert and the sheet are up together.
  return (
    <Sheet>
      <Openers title="Notices" things={notices({theme}, setReported)} open={(show) => show()} />
      <Openers title="Alerts" things={alerts(setReported)} open={showAlert} />
      <Openers title="A layer whose owner holds the text" things={{Sheet: true}} open={setIsSheetOpen} />
      <Specimen title="A field that asks the server at every key">
        <InputField
          title="Code"
          reg={INPUT_PATTERNS.number}
          style={styles.field}
          onChangeText={() => setTimeout(Loading.show(), WAIT)}
        />
      </Specimen>
      <Reported value={reported} />
      <AlertDialog ref={alert} />
      {isSheetOpen && (
        <Layer level="sheet">
          <Backdrop placement="bottom" label="Note" onPress={() => setIsSheetOpen(false)}>
            <View style={styles.sheet}>
              <TextInput aria-label="Note" placeholder="Note" value={note} onChangeText={setNote} style={styles.note} />
              <AppButton title="Ask" onPress={() => showAlert({title: note, confirmTitle: t('page.Common_Confirm')})} />
            </View>
          </Backdrop>
        </Layer>
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  openers: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 10},
  opener: {paddingHorizontal: 10},
  amount: {fontSize: 28, fontWeight: 'bold'},
  field: {paddingHorizontal: 10, backgroundColor: 'white'},
  sheet: {gap: 10, padding: 15, backgroundColor: 'white'},
  note: {height: 44},
});
