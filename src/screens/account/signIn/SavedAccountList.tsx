import {ScrollView, StyleSheet, View} from 'react-native';
import {formatEmail, formatPhone} from '@/components/money/masks';
import {GroupAvatar} from '@/components/people/GroupAvatar';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {ACCOUNT_ROW_HEIGHT, LoginStyles} from '@/core/look/loginStyles';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {SavedAccount} from '@/core/storage/appStorage';
import {t} from '@/i18n';

type RowActions = {
  theme: ThemeKey;
  onPick: (saved: SavedAccount) => void;
  onDelete: (saved: SavedAccount) => void;
};

/** Lies over what follows it in its parent. */
export function SavedAccountList({accounts, ...actions}: RowActions & {accounts: SavedAccount[]}) {
  if (!accounts.length) return null;
  return (
    <View style={[LoginStyles.lg_account(actions.theme, accounts.length), styles.list]}>
      <ScrollView role="list" nestedScrollEnabled keyboardShouldPersistTaps="always">
        {accounts.map((saved) => (
          <SavedAccountRow key={saved.UID} saved={saved} {...actions} />
        ))}
      </ScrollView>
    </View>
  );
}

function SavedAccountRow({saved, theme, onPick, onDelete}: RowActions & {saved: SavedAccount}) {
  const palette = THEME_PALETTES[theme];
  const {Account, AvatarImg, AvatarId} = saved;
  const masked = INPUT_PATTERNS.email.test(Account) ? formatEmail(Account) : formatPhone(Account);
  return (
    <View role="listitem" style={[styles.row, {borderBottomColor: palette.lineColor_01}]}>
      <DebouncedTouchable aria-label={masked} onPress={() => onPick(saved)} style={styles.account}>
        <GroupAvatar avatars={AvatarImg || String(AvatarId ?? 0)} size={30} />
        <Text numberOfLines={1} style={[styles.name, {color: palette.txtDarkColor}]}>
          {masked}
        </Text>
      </DebouncedTouchable>
      <DebouncedTouchable
        aria-label={`${t('page.Common_Delete')} ${masked}`}
        onPress={() => onDelete(saved)}
        style={styles.delete}
      >
        <SvgIcon name={ICONS.vq_input_del} size={15} />
      </DebouncedTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  list: {zIndex: 1, boxShadow: '0 4px 8px rgba(0,0,0,0.1)'},
  row: {
    height: ACCOUNT_ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 15,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  account: {flex: 1, alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', paddingLeft: 21},
  name: {flex: 1, marginLeft: 20, fontSize: StyleConstants.textNormal},
  delete: {width: 50, height: 50, alignItems: 'center', justifyContent: 'center'},
});
