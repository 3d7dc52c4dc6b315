/*
 * Draws one bank card as a row: logo, name and number, the holder's name below, and buttons at the
 * end. The same row also serves as a chooser, which is pressable as a whole and shows a prompt
 * until a bank is chosen. `BankCardCell` decides between the two and lays out the row, `Card`
 * fills the middle and `Action` the end. Choosing, deleting and showing the QR code all go through
 * the one `callback`, so the flags decide what a press means.
 */
import {Image, StyleSheet, View, type ImageSourcePropType, type StyleProp, type ViewStyle} from 'react-native';
import {copyText} from '@/components/clipboard/copyText';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {FOR_POINTERS_ONLY} from '@/core/look/Touchable';
import {t} from '@/i18n';
import {ROUND_LOGO_SIZE, RoundBankLogo} from './BankLogo';
import {inGroupsOfFour} from './bankRecord';
import {CurrencyTag} from './CurrencyTag';

export type BankCardCellProps = {
  theme: ThemeKey;
  style?: StyleProp<ViewStyle>;
  bankIcon?: ImageSourcePropType;
  bankName?: string | null;
  bankNumber?: string | null;
  currency?: string | null;
  accountName?: string | null;
  usdtAddress?: string | null;
  /** The row stands for a choice: with `hasAction` a press anywhere on it calls back. */
  isSel?: boolean;
  /** Asks for that choice while there is no `bankName`. */
  selTip?: string;
  /**
   * The button copies `bankNumber` as it was given, without the spaces that are added for display.
   */
  hasCopy?: boolean;
  /** A button that calls back: it deletes the card, or with `isScan` shows its QR code. */
  hasAction?: boolean;
  /**
   * Has no effect with `isSel`, which puts an arrow in place of the button, or when `hasAction` is
   * false.
   */
  isScan?: boolean;
  /** The card is in the user's verified name. */
  hasRealName?: boolean;
  /** The row is the value beside a label: narrower, with its logo at the top. */
  isRowDetail?: boolean;
  /** Shows the details although there is no `bankName`. */
  isUSDWithDraw?: boolean;
  /**
   * Called without arguments, so the caller has to know which card the row stands for.
   */
  callback?: () => void;
};

export function BankCardCell({hasAction = true, ...props}: BankCardCellProps) {
  const {theme, bankName, bankNumber, accountName, isSel, hasCopy} = props;
  const palette = THEME_PALETTES[theme];
  // Without `hasAction` a chosen card is only displayed: there is no arrow, and presses do
  // nothing.
  const isChooser = isSel && hasAction;
  // Keeps the press event from the caller, and lets a row without a `callback` be pressed with no
  // effect.
  const callback = () => props.callback?.();
  const rowStyle = [styles.row, hasAction && styles.withAction, {backgroundColor: palette.bgColor_01}, props.style];
  const cardStyle = [styles.card, props.isRowDetail && styles.fromTop];
  // `hasAction` was taken out of `props` to get its default, so it is handed over again. Otherwise
  // `Card` would see it as undefined and give the text the room that the button needs.
  const card = <Card {...props} hasAction={hasAction} />;

  const content = (
    <>
      {isSel && !bankName && <Image aria-hidden source={IMAGES.vq_bank_mark} style={styles.watermark} />}
      <View style={styles.line}>
        {isChooser ? (
          <DebouncedTouchable activeOpacity={0.8} style={cardStyle} onPress={callback}>
            {card}
          </DebouncedTouchable>
        ) : (
          <View style={cardStyle}>{card}</View>
        )}
        {hasCopy && (
          <DebouncedTouchable
            aria-label={t('page.Common_Copy')}
            style={[styles.button, {backgroundColor: palette.bgColor}]}
            onPress={() => void copyText(bankNumber ?? '')}
          >
            <SvgIcon name={ICONS.vq_copy} size={24} color={palette.themeColor} />
          </DebouncedTouchable>
        )}
        {hasAction && <Action {...props} onPress={callback} />}
      </View>
      {!!accountName && <Text style={[styles.holder, {color: palette.txtGrayColor}]}>{accountName}</Text>}
    </>
  );

  // A chooser has one touchable inside another: the outer covers the margins and the holder's
  // name, the inner the card. The innermost one under the finger takes the press, so a press on
  // the card calls back once, and one on the copy button copies without choosing.
  return isChooser ? (
    <DebouncedTouchable {...FOR_POINTERS_ONLY} activeOpacity={0.8} style={rowStyle} onPress={callback}>
      {content}
    </DebouncedTouchable>
  ) : (
    <View style={rowStyle}>{content}</View>
  );
}

/**
 * Limits the text to what the logo, spacing and buttons leave, so that long names wrap. On a
 * screen 375 wide with both buttons that is 375 - 70 - 55 - 34 = 216, and 136 when the row stands
 * beside a label.
 */
function widestColumn({hasAction, hasCopy, isRowDetail}: BankCardCellProps) {
  return DeviceInfo.deviceWidth - 70 - (hasAction ? 55 : 0) - (hasCopy ? 34 : 0) - (isRowDetail ? 80 : 0);
}

/**
 * Without a `bankName` the whole text column is left out, number and address included, unless
 * `isUSDWithDraw` asks for it. An empty name counts as none, and an empty `selTip` gives way to
 * the standard prompt.
 */
function Card(props: BankCardCellProps) {
  const {theme, bankIcon, bankName, bankNumber, currency, usdtAddress} = props;
  const dark = {color: THEME_PALETTES[theme].txtDarkColor};
  return (
    <>
      <View>
        <RoundBankLogo theme={theme} source={bankIcon ?? IMAGES.vq_bank_default} />
        {props.hasRealName && <Image aria-hidden source={IMAGES.vq_vip} style={styles.realName} />}
      </View>
      {props.isSel && !bankName && <Text style={[styles.name, dark]}>{props.selTip || t('page.Common_Sel_Bank')}</Text>}
      {!!(bankName || props.isUSDWithDraw) && (
        <View style={[styles.column, {maxWidth: widestColumn(props)}]}>
          <View style={styles.title}>
            <CurrencyTag theme={theme} currency={currency} />
            {!!bankName && <Text style={[styles.name, dark]}>{bankName}</Text>}
          </View>
          {!!bankNumber && <Text style={[styles.number, dark]}>{inGroupsOfFour(bankNumber)}</Text>}
          {!!usdtAddress && <Text style={[styles.address, dark]}>{usdtAddress}</Text>}
        </View>
      )}
    </>
  );
}

function Action({theme, isSel, isScan, onPress}: BankCardCellProps & {onPress: () => void}) {
  const palette = THEME_PALETTES[theme];
  // The arrow takes no presses of its own: they go to the row around it, which calls back. That is
  // why `onPress` is not used here.
  if (isSel) return <SvgIcon name={ICONS.vq_drop_sel} size={14} color={palette.txtGrayColor} style={styles.drop} />;
  return (
    <DebouncedTouchable
      aria-label={t(isScan ? 'page.Common_Scan_Code' : 'page.Common_Delete')}
      style={[styles.button, {backgroundColor: isScan ? palette.bgColor : StyleConstants.lightRedColor}]}
      onPress={onPress}
    >
      {isScan ? (
        <SvgIcon name={ICONS.vq_menu_code} size={24} color={palette.themeColor} />
      ) : (
        <SvgIcon name={ICONS.vq_action_del} size={18} color={palette.txtRedColor} />
      )}
    </DebouncedTouchable>
  );
}

/**
 * Used for the row's padding, for the space after the logo and in the indent of the holder's name.
 * The last two must stay equal to keep that name in line with the text above: a logo 40 wide would
 * put both at 50.
 */
const GAP = 10;

const styles = StyleSheet.create({
  row: {
    minHeight: 80,
    marginTop: 8,
    marginHorizontal: StyleConstants.designSpace,
    padding: GAP,
    justifyContent: 'center',
    borderRadius: 5,
    overflow: 'hidden',
  },
  withAction: {paddingVertical: 24},
  // Whole in the lowest row, and clear of the arrow. The row centres it.
  watermark: {position: 'absolute', right: 38, width: 72, height: 72},
  line: {flexDirection: 'row', alignItems: 'center'},
  card: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: GAP},
  fromTop: {alignItems: 'flex-start'},
  realName: {position: 'absolute', right: -3, bottom: -3, width: 16, height: 18},
  column: {flex: 1, gap: 4},
  title: {flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2},
  name: {flexShrink: 1, minWidth: 0, fontSize: StyleConstants.textNormal},
  number: {fontSize: StyleConstants.textBig},
  address: {fontSize: StyleConstants.textSmall},
  holder: {marginTop: 4, marginLeft: ROUND_LOGO_SIZE + GAP, fontSize: StyleConstants.textSmall},
  button: {width: 40, height: 40, marginLeft: 5, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
  drop: {paddingLeft: GAP, paddingRight: 5},
});
