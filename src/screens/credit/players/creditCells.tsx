import {Image, StyleSheet, View} from 'react-native';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {BadgedAvatar} from '@/components/people/BadgedAvatar';
import {ContactListStyles} from '@/components/people/contactListStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {useShrinkToFit} from '@/platform/views/useShrinkToFit';
import type {CreditPlayer} from '../creditCalls';

export type Named = Pick<CreditPlayer, 'FullName' | 'UID'>;

type CreditPlayerCellProps = {
  theme: ThemeKey;
  player: CreditPlayer;
  currency: string;
  isForbidden?: boolean;
  hasLine?: boolean;
  onPress: () => void;
};

const AVATAR_SIZE = 40;
const SMALLEST_SCALE = 0.75;

export function CreditPlayerCell({theme, player, currency, isForbidden, hasLine, onPress}: CreditPlayerCellProps) {
  const palette = THEME_PALETTES[theme];
  return (
    <DebouncedTouchable activeOpacity={0.5} onPress={() => onPress()}>
      <View style={[styles.row, isForbidden && styles.dimmed]}>
        <BadgedAvatar avatarId={player.AvatarId} avatarImg={player.AvatarImg} size={AVATAR_SIZE} />
        <Names theme={theme} person={player} isGrey={isForbidden} />
        <Figure
          isWide
          theme={theme}
          label={t('page.C_CreditScore').replace('Credit ', '')}
          amount={player.CashBalance}
          currency={currency}
        />
        <Figure theme={theme} label={t('page.Common_Chips')} amount={player.RewardBalance} currency={currency} />
      </View>
      {isForbidden && <Image aria-label={t('page.Forbidden_Player')} source={IMAGES.chat_no} style={styles.badge} />}
      {hasLine && <View style={[styles.line, {backgroundColor: palette.lineColor_01}]} />}
    </DebouncedTouchable>
  );
}

/** The member to whom a player belongs. His picture is not shown to the player. */
export function CreditMemberCell({theme, member}: {theme: ThemeKey; member: Named}) {
  const palette = THEME_PALETTES[theme];
  return (
    <>
      <View style={[styles.head, {backgroundColor: palette.bgColor}]}>
        <Text role="heading" style={[styles.small, {color: palette.txtGrayColor}]}>
          {t('page.Common_Member')}
        </Text>
      </View>
      <View style={styles.row}>
        <BadgedAvatar avatarId={0} size={AVATAR_SIZE} />
        <Names theme={theme} person={member} />
        <View style={[styles.line, {backgroundColor: palette.lineColor_01}]} />
      </View>
    </>
  );
}

function Names({theme, person, isGrey}: {theme: ThemeKey; person: Named; isGrey?: boolean}) {
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <View style={styles.names}>
      <Text numberOfLines={1} style={[styles.name, {color: isGrey ? txtGrayColor : txtDarkColor}]}>
        {person.FullName}
      </Text>
      <Text numberOfLines={1} style={[styles.small, {color: txtGrayColor}]}>{`UID: ${person.UID ?? ''}`}</Text>
    </View>
  );
}

type FigureProps = {
  theme: ThemeKey;
  label: string;
  amount: CreditPlayer['CashBalance'];
  currency: string;
  isWide?: boolean;
};

function Figure({theme, label, amount, currency, isWide}: FigureProps) {
  const {txtTipColor, txtGrayColor} = THEME_PALETTES[theme];
  const written = MoneyFormat.formatMoneyShow(amount, currency);
  return (
    <View style={[styles.figure, isWide && styles.wide]}>
      <Text numberOfLines={2} style={[styles.label, {color: txtTipColor}]}>
        {label}
      </Text>
      <Text {...useShrinkToFit(written, SMALLEST_SCALE)} style={[styles.small, {color: txtGrayColor}]}>
        {written}
      </Text>
    </View>
  );
}

type CreditRowProps = {theme: ThemeKey; balance: CreditPlayer['CashBalance']; currency: string; isBanded: boolean};

/** The member's own credit. `isBanded` sets it off from a row above. */
export function CreditRow({theme, balance, currency, isBanded}: CreditRowProps) {
  return (
    <View style={ContactListStyles.ct_credit(theme, isBanded)}>
      <Image aria-hidden source={IMAGES.vq_tool_credit} style={ContactListStyles.ct_search_icon} />
      <View style={[ContactListStyles.ct_credit_txt_container(theme, false), styles.credit]}>
        <Text style={ContactListStyles.ct_credit_txt(theme)}>{t('page.C_CreditScore')}</Text>
        <Text style={ContactListStyles.ct_credit_points_txt(theme)}>{inFull(balance, currency)}</Text>
      </View>
    </View>
  );
}

const inset = StyleConstants.designSpace;

const styles = StyleSheet.create({
  // The right padding keeps the figures clear of the letter column.
  row: {height: 55, flexDirection: 'row', alignItems: 'center', paddingLeft: inset, paddingRight: 24},
  dimmed: {opacity: 0.6},
  names: {flex: 2, marginLeft: 10},
  // The amounts stay level under labels of one line and of two.
  figure: {flex: 0.9, height: 44, justifyContent: 'flex-end', marginLeft: 6},
  wide: {flex: 1.2},
  name: {fontSize: StyleConstants.textBig},
  small: {fontSize: StyleConstants.textSmaller},
  label: {fontSize: 11, lineHeight: 13},
  badge: {position: 'absolute', left: 33, bottom: 8, width: 16, height: 16},
  line: {position: 'absolute', left: 60, right: 0, bottom: 0, height: 1},
  head: {height: 32, justifyContent: 'center', paddingHorizontal: inset},
  credit: {marginRight: 30},
});
