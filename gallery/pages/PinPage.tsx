/*
 * Opens the PIN keypad sheet in several modes and with different payment details, and lists each
 * PIN entered together with its mode. Each opener pairs a touchable with a sheet of its own and
 * reaches it through a ref. The sheet's callback goes straight to the page, which adds the pair to
 * its list. A separate specimen draws the PIN boxes alone, half filled.
 */
import {useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import type {Payment} from '@/components/pin/PaymentLines';
import {PinBoxes} from '@/components/pin/PinBoxes';
import {PIN_MODES, type PinMode} from '@/components/pin/pinEntry';
import {PinKeypadSheet, type PinKeypadSheetHandle} from '@/components/pin/PinKeypadSheet';
import {PinKeypadStyles} from '@/components/pin/pinKeypadStyles';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen} from '../Specimen';

export function PinPage() {
  const [reports, setReports] = useState<unknown[]>([]);
  // Builds a new array because React skips an update when it gets the same object back.
  const report = (pin: string, mode: PinMode) => setReports([...reports, [pin, mode]]);
  const transfer = {subTitle: t('page.Transfer'), currency: 'MYR', amount: '1,250.00'};
  // Ready-made texts, since nothing is calculated here, but the figures agree: 1,999,999,999.99
  // times 749 is 1,497,999,999,992.51, shown rounded. The charge equals the upper end of the range
  // printed beside the rate.
  const exchange = {
    subTitle: t('page.Wallet_Exchange'),
    subContent: <Text style={PinKeypadStyles.pt_step}>({t('page.Common_Cash')})</Text>,
    currency: 'THB',
    subCurrency: 'THB',
    amount: '1,999,999,999.99',
    about: '≈ VND 1,498,000,000,000',
    exchangeRate: '1 THB = 749 VND',
    extra: `${t('page.Common_Charge02')}：THB `,
    extraCharge: '500.00',
    rate: `${t('page.Wallet_Rate_Fee')}：`,
    rateValue: '1.15%',
    rateValueExtra: ' (20.00 - 500.00)',
  };
  return (
    <Sheet>
      <Reported value={reports} />
      <Opener name="Transfer" payment={transfer} report={report} />
      <Opener name="Exchange" payment={exchange} report={report} />
      <Opener name="First PIN" mode={PIN_MODES.set} payment={transfer} report={report} />
      <Opener name="Forgotten PIN" mode={PIN_MODES.reset} report={report} />
      <Specimen title="Four boxes">
        <View style={[PinKeypadStyles.pt_card, styles.centred]}>
          <PinBoxes length={4} filled={2} label={t('page.Update_Password')} />
        </View>
      </Specimen>
    </Sheet>
  );
}

type OpenerProps = {name: string; mode?: PinMode; payment?: Payment; report: (pin: string, mode: PinMode) => void};

/**
 * Without a `mode`, `show` receives undefined and the sheet decides. Without a `payment`, the
 * spread adds no props. `callback` comes after the spread, so payment details can't replace it.
 */
function Opener({name, mode, payment, report}: OpenerProps) {
  const sheet = useRef<PinKeypadSheetHandle>(null);
  return (
    <>
      <Touchable onPress={() => sheet.current?.show(mode)} style={styles.opener}>
        <Text>{name}</Text>
      </Touchable>
      <PinKeypadSheet ref={sheet} title={t('page.Pin_Password')} {...payment} callback={report} />
    </>
  );
}

const styles = StyleSheet.create({opener: {padding: 14, backgroundColor: 'white'}, centred: {alignSelf: 'center'}});
