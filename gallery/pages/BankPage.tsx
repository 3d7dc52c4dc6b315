import {useRef, useState} from 'react';
import {View} from 'react-native';
import {BankCardCell} from '@/components/bank/BankCardCell';
import {bankHelper} from '@/components/bank/bankHelper';
import {BankPickerSheet, type BankPickerSheetHandle} from '@/components/bank/BankPickerSheet';
import type {BankRecord} from '@/components/bank/bankRecord';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';
import {usePacks} from '../usePacks';

const BANK_CODES = `MAY_MYR CIMB_MYR PBE_MYR RHB_MYR HLE_MYR AMF_MYR ABB_MYR ALL_MYR BSN_MYR TNGMYR NEW_BANK SCB_THB
  KKB_THB BBL_THB BAY_THB KTB_THB GSB_THB TTB_THB`.split(/\s+/);
const BANKS: BankRecord[] = BANK_CODES.map((code) => ({BankCode: code, BankName: code, Status: code !== 'PBE_MYR'}));

const HOLDER = 'Tan Mei Ling';
const CARDS: BankRecord[] = [
  {
    BankCode: 'MAY_MYR',
    BankName: 'Maybank',
    BankCard: '514012345678',
    Currency: 'MYR',
    BankAccountName: 'TAN MEI-LING',
  },
  {BankCode: 'KKB_THB', BankName: 'Kasikornbank', BankCard: '012 345 6789', Currency: 'THB', BankAccountName: HOLDER},
  {BankCode: 'RHB_MYR', BankName: 'RHB', BankCard: '214012345678901234567890123456', BankAccountName: 'Lim Wei'},
  {BankCode: 'TNGMYR', BankName: 'TNG', BankCard: '0123456789', Currency: 'MYR', BankAccountName: HOLDER},
];

const shown = (bank: BankRecord | undefined) => ({
  bankIcon: bankHelper.getBank(bank?.BankCode),
  bankName: bankHelper.getBankName(bank?.BankCode, bank?.BankName),
  bankNumber: bank?.BankCard,
  currency: bank?.Currency,
});

type ChooserProps = PageProps & {title: string; banks: BankRecord[]; first?: number; report: (value: unknown) => void};

/** With a `first` card it offers saved cards, else banks. */
function Chooser({theme, title, banks, first, report}: ChooserProps) {
  const sheet = useRef<BankPickerSheetHandle>(null);
  const [index, setIndex] = useState(first ?? -1);
  const isCell = first !== undefined;
  const buttons = isCell && {cancelTitle: t('page.Common_Cancel'), confirmTitle: t('page.Common_Confirm')};
  return (
    <Specimen title={title}>
      <BankCardCell
        theme={theme}
        isSel
        hasCopy={isCell}
        {...shown(banks[index])}
        callback={() => sheet.current?.show(index)}
      />
      <BankPickerSheet
        ref={sheet}
        theme={theme}
        title={t('page.Common_Sel_Bank01')}
        {...buttons}
        banks={banks}
        isCell={isCell}
        realName={HOLDER}
        disabledBanks={['TNGMYR']}
        callback={(bank, chosen) => {
          setIndex(chosen);
          report([bank.BankCode, chosen]);
        }}
      />
    </Specimen>
  );
}

export function BankPage({theme}: PageProps) {
  const hasPictures = usePacks('bank');
  const [reported, report] = useState<unknown>();
  const long = {
    ...shown(CARDS[2]),
    currency: 'MYR',
    bankName: 'Bank Kerjasama Rakyat Malaysia Berhad 马来西亚人民银行',
  };
  const address = 'TQ5n8XvR2mWk7yLp4JcH9sDf3GbA6eZu1N';
  if (!hasPictures) return null;
  return (
    <Sheet>
      <Reported value={reported} />
      <Chooser theme={theme} title="Banks" banks={BANKS} report={report} />
      <Chooser theme={theme} title="Saved cards" banks={CARDS} first={0} report={report} />
      <Chooser theme={theme} title="No banks" banks={[]} report={report} />
      <Specimen title="Cards">
        <View>
          <BankCardCell
            theme={theme}
            {...shown(CARDS[1])}
            accountName={HOLDER}
            hasRealName
            callback={() => report('delete')}
          />
          <BankCardCell theme={theme} {...long} accountName={HOLDER} hasCopy isScan callback={() => report('scan')} />
          <BankCardCell theme={theme} {...long} hasAction={false} isRowDetail />
          <BankCardCell
            theme={theme}
            bankIcon={bankHelper.getBank('USDT')}
            currency="USD"
            usdtAddress={address}
            isUSDWithDraw
            hasAction={false}
          />
        </View>
      </Specimen>
    </Sheet>
  );
}
