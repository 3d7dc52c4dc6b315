import type {PropsWithChildren} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {BankCardCell} from '@/components/bank/BankCardCell';
import {bankHelper} from '@/components/bank/bankHelper';
import {inGroupsOfFour} from '@/components/bank/bankRecord';
import {StatusUtil} from '@/components/transactions/statusUtil';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import type {RealNameInfo} from '@/domain/realName/realNameParams';
import {t} from '@/i18n';
import {RealNameStyles} from './realNameStyles';

type RecordRowProps = PropsWithChildren<{theme: ThemeKey; label: string; value?: string | null; color?: string}>;

export function RecordRow({theme, label, value, color, children}: RecordRowProps) {
  return (
    <View style={styles.row}>
      <Text style={[RealNameStyles.rn_label(theme), styles.label]}>{`${label}：`}</Text>
      {children}
      {!!value && <Text style={[RealNameStyles.rn_text(theme), styles.value, !!color && {color}]}>{value}</Text>}
    </View>
  );
}

/** The status of a verification and what it was applied for with. The children are further rows. */
export function RealNameRecord({theme, info, children}: PropsWithChildren<{theme: ThemeKey; info: RealNameInfo}>) {
  const {UserIsRealNameStatus: status, UID, BankCode, BankName, BankAccountNo} = info;
  return (
    <View style={RealNameStyles.rn_card(theme)}>
      <RecordRow
        theme={theme}
        label={t('page.Common_Status')}
        value={StatusUtil.getRealNameStatus(status)}
        color={StatusUtil.getRealNameStatusColor(status, theme)}
      >
        <Image aria-hidden source={StatusUtil.getRealNameStatusIcon(status)} style={styles.mark} />
      </RecordRow>
      <RecordRow theme={theme} label={t('page.Real_Name')} value={info.RealName} />
      {UID ? (
        <>
          <RecordRow theme={theme} label={t('page.Common_Resident')} value={inGroupsOfFour(BankAccountNo)} />
          <RecordRow theme={theme} label="UID" value={UID} />
        </>
      ) : (
        <>
          <RecordRow theme={theme} label={t('page.Bank')}>
            <BankCardCell
              theme={theme}
              isRowDetail
              hasAction={false}
              currency={info.Currency}
              bankIcon={bankHelper.getBank(BankCode)}
              bankName={bankHelper.getBankName(BankCode, BankName)}
              bankNumber={BankAccountNo}
              style={styles.bank}
            />
          </RecordRow>
          <RecordRow theme={theme} label={t('page.Muc_Mark')} value={info.Information || '--'} />
        </>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    gap: 5,
    paddingVertical: 11,
    paddingHorizontal: StyleConstants.designSpace,
  },
  label: {minWidth: 90, maxWidth: '45%', lineHeight: 22},
  // In a browser a long word would else widen the row.
  value: {flex: 1, minWidth: 0, lineHeight: 22},
  mark: {width: 20, height: 20, marginTop: 1},
  bank: {flex: 1, minHeight: 0, marginTop: 0, marginHorizontal: 0, padding: 0},
});
