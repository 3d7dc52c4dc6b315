import {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {shallowEqual} from 'react-redux';
import {ImageWithPlaceholder} from '@/components/images/ImageWithPlaceholder';
import type {Absent} from '@/components/money/amount';
import {HIDDEN_AMOUNT} from '@/components/money/amountTexts';
import {MoneyEye} from '@/components/money/MoneyEye';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {formatNumberForUser} from '@/components/money/numberUtil';
import {isPlayer, UserType} from '@/core/config/userTypes';
import {useLocale} from '@/core/language/useLocale';
import {AvatarSource} from '@/core/look/avatarSource';
import {BrandAssets} from '@/core/look/brandAssets';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {UpToDate} from '@/core/readings/UpToDate';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import type {RootState} from '@/core/store/state';
import type {Amount} from '@/core/store/userRecord';
import {creditWallet} from '@/domain/wallet/walletCalls';
import {ownText, t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {lobbyWallet} from './lobbyCalls';
import {INFO_ROW_HEIGHT, LINE_HEIGHT} from './lobbyLayout';

export const codeIconOf = (userType: number) => BrandAssets.getBrandCodeIcon(appRecord.name, !isPlayer(userType));

function Figure({theme, label, value}: {theme: ThemeKey; label?: string; value?: string}) {
  const {txtGrayColor, txtDarkColor} = THEME_PALETTES[theme];
  return (
    <Text numberOfLines={1} style={[styles.label, {color: txtGrayColor}]}>
      {label && `${label} `}
      <Text style={[styles.value, {color: txtDarkColor}]}>{value}</Text>
    </Text>
  );
}

function selectCash(state: RootState) {
  const {user, app} = state;
  const {UserType: userType, Currency} = user;
  const wallet = lobbyWallet.in(state, {Currency});
  const shown = (amount: Amount | Absent) =>
    app.showMoney ? MoneyFormat.formatMoneyShow(amount, Currency) : HIDDEN_AMOUNT;
  return {
    userType,
    Currency,
    showMoney: app.showMoney,
    cash: shown(wallet?.CashBalance),
    chips: shown(wallet?.RewardBalance),
  };
}

type CashInfoRowProps = {theme: ThemeKey; onOpen: (route: 'qrcode' | 'walletCurrency' | 'wallet') => void};

/** It reads the balances itself, so that a new one draws nothing else. */
export const CashInfoRow = memo(function CashInfoRow({theme, onOpen}: CashInfoRowProps) {
  useLocale();
  const dispatch = useAppDispatch();
  const {userType, Currency, showMoney, cash, chips} = useAppSelector(selectCash, shallowEqual);
  return (
    <View style={styles.row}>
      {!!Currency && <UpToDate reading={lobbyWallet} about={{Currency}} />}
      <DebouncedTouchable aria-label={ownText('code')} activeOpacity={0.8} onPress={() => onOpen('qrcode')}>
        <Image source={codeIconOf(userType)} style={styles.picture} />
      </DebouncedTouchable>
      <DebouncedTouchable activeOpacity={0.8} style={styles.figures} onPress={() => onOpen('walletCurrency')}>
        <Figure theme={theme} label={`${t('page.Common_Cash')} ${Currency}`} value={cash} />
        {userType === UserType.CASH_PALAYER && (
          <Figure theme={theme} label={`${t('page.Common_Chips')} ${Currency}`} value={chips} />
        )}
      </DebouncedTouchable>
      <MoneyEye
        showMoney={showMoney}
        size={20}
        color={THEME_PALETTES[theme].txtGrayColor}
        style={styles.eye}
        onPress={() => dispatch({type: ACTION_TYPES.APP_MONEY_SHOW})}
      />
      <DebouncedTouchable aria-label={t('page.Wallet')} activeOpacity={0.8} onPress={() => onOpen('wallet')}>
        <Image source={IMAGES.vq_game_charge} style={styles.picture} />
      </DebouncedTouchable>
    </View>
  );
});

function selectCredit(state: RootState) {
  const {UserType: userType, AvatarId, AvatarImg, Currency} = state.user;
  const wallet = creditWallet.in(state, {Currency});
  return {
    hasChips: userType === UserType.CREDIT_PLAYER,
    AvatarId,
    AvatarImg,
    Currency,
    credit: formatNumberForUser(wallet?.CashBalance),
    chips: formatNumberForUser(wallet?.RewardBalance),
  };
}

export const CreditInfoRow = memo(function CreditInfoRow({theme}: {theme: ThemeKey}) {
  useLocale();
  const {hasChips, AvatarId, AvatarImg, Currency, credit, chips} = useAppSelector(selectCredit, shallowEqual);
  const {themeColor, lineColor_02} = THEME_PALETTES[theme];
  return (
    <View style={[styles.row, styles.lined, {borderColor: lineColor_02}]}>
      {!!Currency && <UpToDate reading={creditWallet} about={{Currency}} />}
      <View style={[styles.picture, styles.avatarRing, {borderColor: themeColor}]}>
        <ImageWithPlaceholder source={AvatarSource.showAvatar(AvatarId, AvatarImg)} style={styles.avatar} />
      </View>
      <View style={[styles.figures, styles.atRight]}>
        <Figure theme={theme} label={t('page.C_CreditScore')} value={hasChips ? credit : undefined} />
        {hasChips ? (
          <Figure theme={theme} label={t('page.Common_Chips')} value={chips} />
        ) : (
          <Figure theme={theme} value={credit} />
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {height: INFO_ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10},
  lined: {borderTopWidth: LINE_HEIGHT},
  picture: {width: 40, height: 40},
  avatarRing: {borderWidth: 1, borderRadius: 20},
  avatar: {flex: 1, borderRadius: 19},
  figures: {flex: 1, alignSelf: 'stretch', justifyContent: 'center', marginLeft: 10},
  atRight: {alignItems: 'flex-end'},
  label: {fontSize: StyleConstants.textSmaller, lineHeight: 20},
  value: {fontSize: StyleConstants.textBig, fontWeight: 'bold'},
  eye: {width: 44, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
});
