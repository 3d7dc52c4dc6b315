import type {ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {Page} from '@/components/page/Page';
import {roundPicture} from '@/components/transactions/MovementRow';
import {GameAssets} from '@/core/look/gameAssets';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {t} from '@/i18n';
import {RecordPicture, Stake, withCurrency} from './recordParts';
import {amountTexts, kindOf, type GameRecord, type RecordValues} from './recordValues';

type Detail = GameRecord & RecordValues & {isCredit: boolean; PlatformCode: string};

declare module '@/core/navigation/params' {
  interface RouteParams {
    gameRecordDetail: Detail;
  }
}

export class GameRecordDetailScreen extends BaseScreen<'gameRecordDetail'> {
  render() {
    const {theme, params} = this.props;
    return (
      <Page theme={theme} title={t('page.Game_Record')}>
        <HeadCard theme={theme} record={params} />
        {!params.isSingleWallet && <AmountCard theme={theme} record={params} />}
      </Page>
    );
  }
}

type CardProps = {theme: ThemeKey; record: Detail};

function HeadCard({theme, record}: CardProps) {
  const {bgColor_01, lineColor_01, txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  const name = [styles.name, {color: txtDarkColor}];
  const fact = (label: string, value: string | null | undefined) => (
    <Text style={[styles.fact, {color: txtGrayColor}]}>
      {label}：
      <Text selectable style={{color: txtDarkColor}}>
        {value}
      </Text>
    </Text>
  );
  return (
    <View style={[styles.card, {backgroundColor: bgColor_01}]}>
      {kindOf(record) !== 'adjustment' && (
        <View style={[styles.row, styles.divided, {borderColor: lineColor_01}]}>
          <Image aria-hidden source={GameAssets.getGameIcon(record.PlatformCode)} style={roundPicture} />
          <Text style={name}>{record.PlatformName}</Text>
        </View>
      )}
      <View style={styles.row}>
        <RecordPicture source={record.source} isWin={record.isWin} />
        <Text numberOfLines={2} style={name}>
          {(record.GameName ?? '') + record.correct}
        </Text>
      </View>
      {!!record.RefId && fact(t('page.Order_ID'), record.RefId)}
      {fact(t('page.Common_Time'), record.ActionDate)}
    </View>
  );
}

function AmountCard({theme, record}: CardProps) {
  const {bgColor_01, lineColor_01, txtDarkColor, txtGrayColor, txtRedColor} = THEME_PALETTES[theme];
  const {bet, main, isLoss, betNote, winNote} = amountTexts(record, record, 'detail');
  const currency = record.isCredit ? undefined : record.Currency;
  const label = record.isInvilid ? t('page.Record_Invalid') : record.balanceType;
  const title = <Text style={[styles.label, {color: txtDarkColor}]}>{label ?? t('page.Game_Win')}</Text>;
  const amount = (
    <Text style={[styles.amount, {color: isLoss ? txtRedColor : txtDarkColor}]}>{withCurrency(currency, main)}</Text>
  );
  const stake = (text: string) => <Stake theme={theme} text={text} size={StyleConstants.textSmall} />;
  const row = (left: ReactNode, right: ReactNode, note?: string) => (
    <View style={[styles.row, note === '' && styles.low]}>
      {left}
      <View style={styles.right}>
        {right}
        {!!note && <Text style={[styles.note, {color: txtGrayColor}]}>{note}</Text>}
      </View>
    </View>
  );
  return (
    <View style={[styles.card, {backgroundColor: bgColor_01}]}>
      {!label && (
        <View style={[styles.divided, {borderColor: lineColor_01}]}>
          {row(stake(t('page.Game_Bet')), stake(withCurrency(currency, bet)), betNote)}
        </View>
      )}
      {row(title, amount, label ? undefined : winNote)}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {marginTop: 10, marginHorizontal: 10, paddingHorizontal: 15, borderRadius: 8},
  row: {height: 82, flexDirection: 'row', alignItems: 'center', gap: 12},
  low: {height: 52},
  divided: {borderBottomWidth: 1},
  name: {flex: 1, fontSize: StyleConstants.textBig},
  fact: {marginBottom: 15, fontSize: StyleConstants.textSmall},
  label: {fontSize: StyleConstants.textNormal},
  right: {flex: 1, alignItems: 'flex-end', gap: 6},
  amount: {fontSize: StyleConstants.textBig1, textAlign: 'right'},
  note: {fontSize: StyleConstants.textSmaller},
});
