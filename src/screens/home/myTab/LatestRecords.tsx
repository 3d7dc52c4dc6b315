/*
 * Draws the block of latest records: a heading with tabs and a "more" button, then rows or a
 * notice that there are none. The cash variant lets `shownRecords` pick between orders,
 * transactions and nothing; the credit variant has transactions only, and both share the heading
 * and the transaction rows. Nothing is kept here: the rows come in as props, and presses go back
 * to the owner through callbacks, which is where reading and retrying happen.
 */
import {Image, View} from 'react-native';
import {TabSelector} from '@/components/form/TabSelector';
import {OrderCell} from '@/components/transactions/OrderCell';
import type {TransferRecord} from '@/components/transactions/records';
import {TransferCell} from '@/components/transactions/TransferCell';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import type {UserRecord} from '@/core/store/userRecord';
import {t} from '@/i18n';
import {MyTabStyles} from './myTabStyles';
import {
  RECORD_TITLES,
  recordTabs,
  shownRecords,
  type RecordKind,
  type RecordsState,
  type RunningOrder,
} from './recordRules';
import {MoreMark} from './sectionParts';

/**
 * `onTab` hands over only a position, so the owner has to turn it back into a kind of record for
 * the same user.
 */
type LatestRecordsProps = {
  theme: ThemeKey;
  user: Pick<UserRecord, 'Code' | 'UserType' | 'ParentLevel' | 'AvatarId' | 'AvatarImg'>;
  records: RecordsState;
  onTab: (index: number) => void;
  onMore: () => void;
  onOrder: (order: RunningOrder) => void;
  onTransaction: (record: TransferRecord) => void;
  onRetry: () => void;
};

/**
 * The tabs are worked out from the user at each drawing, so they follow when the user's type or
 * level changes.
 */
export function LatestRecords(props: LatestRecordsProps) {
  return (
    <View testID="latest-records">
      <Heading {...props} kinds={recordTabs(props.user)} />
      <Rows {...props} />
    </View>
  );
}

/** Null `rows`: there are none. */
type TransactionsProps = Pick<LatestRecordsProps, 'theme' | 'user' | 'onTransaction'> & {rows: TransferRecord[] | null};

/**
 * One fixed kind gives one tab, and as no `onTab` is passed, pressing it has no effect on the
 * owner.
 */
export function LatestCreditRecords(props: TransactionsProps & Pick<LatestRecordsProps, 'onMore'>) {
  return (
    <View testID="latest-records">
      <Heading {...props} kinds={['transactions']} />
      <Transactions {...props} />
    </View>
  );
}

type HeadingProps = Pick<LatestRecordsProps, 'theme' | 'onMore'> & {
  kinds: RecordKind[];
  onTab?: (index: number) => void;
};

/**
 * The titles keep the order of `kinds`, so position 1 in the selector is `kinds[1]`.
 */
function Heading({theme, kinds, onTab, onMore}: HeadingProps) {
  const titles = kinds.map((kind) => t(RECORD_TITLES[kind]));
  return (
    <View style={MyTabStyles.my_header}>
      <TabSelector theme={theme} isLeft selArr={titles} callback={onTab} style={MyTabStyles.my_record_tabs} />
      <DebouncedTouchable hitSlop={10} onPress={onMore} style={MyTabStyles.my_record_more}>
        <MoreMark theme={theme} text={t('page.Common_More')} />
      </DebouncedTouchable>
    </View>
  );
}

/**
 * The retry handler is passed on only if `canRetry` is set; without it the notice has no button.
 * Once "none" and "orders" have returned, the remaining rows are transactions.
 */
function Rows({theme, user, records, onOrder, onTransaction, onRetry}: LatestRecordsProps) {
  const shown = shownRecords(user, records);
  if (shown.kind === 'none') return <NoRecords theme={theme} onRetry={shown.canRetry ? onRetry : undefined} />;
  if (shown.kind === 'orders') {
    return shown.rows.map((order, index) => <OrderCell key={index} theme={theme} data={order} callback={onOrder} />);
  }
  return <Transactions theme={theme} user={user} rows={shown.rows} onTransaction={onTransaction} />;
}

/**
 * Null and an empty list differ: null draws the notice, while an empty list maps to no cells and
 * leaves the space blank, as before the first answer.
 */
function Transactions({theme, user, rows, onTransaction}: TransactionsProps) {
  if (!rows) return <NoRecords theme={theme} />;
  return rows.map((record, index) => (
    <TransferCell
      key={index}
      theme={theme}
      data={record}
      avatarId={user.AvatarId}
      avatarImg={user.AvatarImg}
      userCode={user.Code}
      userType={user.UserType}
      ParentLevel={user.ParentLevel}
      callback={onTransaction}
    />
  ));
}

/**
 * `onRetry` decides two things together: the button, and the comma that joins the notice to it.
 * Without a handler the notice stands alone with no comma.
 */
function NoRecords({theme, onRetry}: {theme: ThemeKey; onRetry?: () => void}) {
  const color = THEME_PALETTES[theme].txtThemeColor;
  return (
    <View style={MyTabStyles.my_empty}>
      <Image aria-hidden source={IMAGES.vq_empty} resizeMode="contain" style={MyTabStyles.my_empty_image} />
      <View style={MyTabStyles.my_empty_line}>
        <Text style={MyTabStyles.my_label(theme)}>{t('page.List_NO_DATA') + (onRetry ? '，' : '')}</Text>
        {onRetry && (
          <DebouncedTouchable onPress={onRetry} style={MyTabStyles.my_retry}>
            <Text style={[MyTabStyles.my_label(theme), {color}]}>{t('page.Common_Retry_Click')}</Text>
            <SvgIcon name={ICONS.vq_reset} size={14} color={color} />
          </DebouncedTouchable>
        )}
      </View>
    </View>
  );
}
