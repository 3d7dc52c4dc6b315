import {memo} from 'react';
import {StyleSheet} from 'react-native';
import {MovementRow} from '@/components/transactions/MovementRow';
import {useLocale} from '@/core/language/useLocale';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {RecordPicture, Stake, withCurrency} from './recordParts';
import {amountTexts, recordValues, type GameRecord, type RecordValues} from './recordValues';

type GameRecordRowProps = {
  theme: ThemeKey;
  data: GameRecord;
  /** Of the platform in view. */
  code: string;
  isCredit: boolean;
  callback: (record: GameRecord & RecordValues) => void;
};

export const GameRecordRow = memo(function GameRecordRow({theme, data, code, isCredit, callback}: GameRecordRowProps) {
  useLocale();
  const palette = THEME_PALETTES[theme];
  const values = recordValues(data, code, isCredit);
  const {bet, main, isLoss} = amountTexts(data, values, 'row');
  const {isInvilid, balanceType, isSingleWallet} = values;
  const currency = isCredit || isSingleWallet ? undefined : data.Currency;
  const label = isInvilid ? t('page.Record_Invalid') : balanceType;
  const stake = withCurrency(currency, bet);
  const tag = isInvilid && [styles.tag, {backgroundColor: palette.bgColor}];
  const mark = label ? (
    <Text style={[styles.label, {color: palette.txtGrayColor}, tag]}>{label}</Text>
  ) : (
    <Stake theme={theme} text={stake} />
  );

  return (
    <MovementRow
      theme={theme}
      picture={<RecordPicture source={values.source} isWin={values.isWin} />}
      title={(data.GameName ?? '') + values.correct}
      mark={!isSingleWallet && mark}
      markLabel={isSingleWallet ? undefined : (label ?? `${t('page.Game_Bet')} ${stake}`)}
      date={data.ActionDate}
      currency={currency}
      amount={isSingleWallet ? '' : main}
      amountColor={isLoss ? palette.txtRedColor : palette.txtDarkColor}
      backgroundColor={palette.bgColor_01}
      lineColor={palette.lineColor_01}
      onPress={() => callback({...data, ...values})}
    />
  );
});

const styles = StyleSheet.create({
  label: {fontSize: StyleConstants.textMin},
  tag: {paddingHorizontal: 6, paddingVertical: 2, borderRadius: 3, boxShadow: '0 1px 2px rgba(0,0,0,0.2)'},
});
