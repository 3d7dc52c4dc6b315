import {memo, useEffect, useState, type ReactNode} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {TitledCheckBox} from '@/components/form/TitledCheckBox';
import {isAbsent} from '@/components/money/amount';
import {UNKNOWN} from '@/components/money/amountTexts';
import {Note} from '@/components/money/Note';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {useLocale} from '@/core/language/useLocale';
import {AppButton} from '@/core/look/AppButton';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {REFUSED} from '@/domain/payment/refusals';
import {resultText, t} from '@/i18n';
import {onAppStateChange} from '@/platform/device/appState';
import {checkApp} from '@/platform/device/otherApps';
import {openLink} from './openGame';
import {appOf, formerRate, getPTS, turnoverText, type PlatformOffer} from './platformOffer';

type Themed = {theme: ThemeKey};
type OfferProps = Themed & {offer: PlatformOffer};

const ONE_TO_ONE = '1 : 1';

export const RewardRow = memo(function RewardRow({
  theme,
  offer,
  writeRate,
}: OfferProps & {writeRate: (percent: number) => string}) {
  useLocale();
  const {secondaryColor, bgColor_01, txtDarkColor, txtGrayColor, txtRedColor, txtThemeColor} = THEME_PALETTES[theme];
  const former = formerRate(offer);
  // Before anything is known, no conversion is claimed.
  const conversion = isAbsent(offer.Status) ? ONE_TO_ONE : getPTS(offer.ConversionFormula);
  return (
    <View style={[styles.reward, {backgroundColor: secondaryColor}]}>
      <Text style={[styles.rewardText, {color: txtDarkColor}]}>
        {t('page.Transfer_Reward_Game')}：
        <Text style={[styles.rate, {color: txtRedColor}]}>{offer.RewardPercentage || UNKNOWN}</Text>
        {former !== undefined && '  '}
        {former !== undefined && <Text style={[styles.former, {color: txtGrayColor}]}>{writeRate(former)}%</Text>}
      </Text>
      {conversion !== ONE_TO_ONE && (
        <View style={[styles.badge, {backgroundColor: bgColor_01}]}>
          <Text style={[styles.small, {color: txtThemeColor}]}>{conversion}</Text>
        </View>
      )}
    </View>
  );
});

export function BalanceBox({theme, beside, children}: Themed & {beside?: ReactNode; children: ReactNode}) {
  return (
    <View style={[styles.box, {backgroundColor: THEME_PALETTES[theme].bgColor}]}>
      <View style={styles.lines}>{children}</View>
      {beside}
    </View>
  );
}

type BalanceLineProps = Themed & {label: string; value: string; isTotal?: boolean};

export const BalanceLine = memo(function BalanceLine({theme, label, value, isTotal}: BalanceLineProps) {
  const {txtGrayColor, txtDarkColor} = THEME_PALETTES[theme];
  return (
    <Text style={[styles.line, {color: txtGrayColor}]}>
      {label}：<Text style={[{color: txtDarkColor}, isTotal && styles.total]}>{value}</Text>
    </Text>
  );
});

type AgreementRowProps = Themed & {isAgree: boolean; onChange: (isAgree: boolean) => void; onOpen: () => void};

export const AgreementRow = memo(function AgreementRow({theme, isAgree, onChange, onOpen}: AgreementRowProps) {
  useLocale();
  const link = (
    <DebouncedTouchable role="link" onPress={onOpen}>
      <Text style={[styles.link, {color: THEME_PALETTES[theme].txtThemeColor}]}>
        {!DeviceInfo.isPad && ' '}
        {t('page.Common_Service_Agreement')}
      </Text>
    </DebouncedTouchable>
  );
  return (
    <TitledCheckBox
      theme={theme}
      title={t('page.Common_Agree')}
      isSel={isAgree}
      callback={onChange}
      right={link}
      style={styles.agreement}
    />
  );
});

/** Where to get the platform's app while that is missing. It may be installed while the user is away. */
function useMissingApp(offer: PlatformOffer) {
  const {name, downloadUrl: url} = appOf(offer);
  const [missing, setMissing] = useState<{url: typeof url}>();
  useEffect(() => {
    if (!name) return;
    const look = async () => setMissing((await checkApp(name)) ? undefined : {url});
    void look();
    return onAppStateChange((isActive) => void (isActive && look()));
  }, [name, url]);
  return missing;
}

type MainButtonProps = Themed & {
  offer: PlatformOffer;
  isPlaying: boolean;
  isEnabled: boolean;
  lacksMoney: boolean;
  onPress: () => void;
};

/** Starts the game, quits it, or leads to the app that it needs. */
export const MainButton = memo(function MainButton(props: MainButtonProps) {
  const {theme, offer, isPlaying, isEnabled, lacksMoney, onPress} = props;
  useLocale();
  const missing = useMissingApp(offer);
  const {bgColor_02, txtRedColor} = THEME_PALETTES[theme];
  // The app can be had for any amount.
  const isShort = lacksMoney && !missing;
  const title = missing ? 'page.Game_Download' : isPlaying ? 'page.Game_Out' : 'page.Game_In';
  const press = () => {
    Keyboard.dismiss();
    if (missing) void openLink(missing.url);
    else onPress();
  };
  return (
    <>
      {isShort && <Note theme={theme} label="" figure={resultText(REFUSED.balanceTooLow)} style={styles.lack} />}
      <AppButton
        theme={theme}
        title={t(title)}
        type={isEnabled && !isShort ? AppButton.type.ACTIVE : AppButton.type.DISABLED}
        {...(isPlaying && !missing && {color: bgColor_02, titleStyle: {color: txtRedColor}})}
        style={styles.button}
        onPress={press}
      />
    </>
  );
});

export const TurnoverRow = memo(function TurnoverRow({theme, offer}: OfferProps) {
  useLocale();
  return (
    <View style={styles.turnover}>
      <BalanceLine theme={theme} label={t('page.Game_Bet_Current')} value={turnoverText(offer.TodayBet)} />
      <BalanceLine theme={theme} label={t('page.Game_Bet_Pre')} value={turnoverText(offer.YesterDayBet)} />
    </View>
  );
});

const space = StyleConstants.designSpace;

const styles = StyleSheet.create({
  reward: {minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: space, paddingHorizontal: space},
  rewardText: {flex: 1, fontSize: StyleConstants.textSmall},
  rate: {fontSize: StyleConstants.textBig, fontWeight: 'bold'},
  former: {fontSize: StyleConstants.textMin, textDecorationLine: 'line-through'},
  badge: {paddingHorizontal: 10, paddingVertical: 3, borderRadius: 12},
  small: {fontSize: StyleConstants.textMin},
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space,
    marginTop: 15,
    marginHorizontal: space,
    padding: 12,
    borderRadius: 8,
  },
  lines: {flex: 1, gap: 4},
  line: {fontSize: StyleConstants.textSmall, lineHeight: 22},
  total: {fontSize: StyleConstants.textBig, fontWeight: 'bold'},
  agreement: {marginTop: 12, marginHorizontal: space},
  link: {fontSize: DeviceInfo.isPad ? 18 : StyleConstants.textNormal},
  lack: {marginTop: 10, textAlign: 'center'},
  button: {marginTop: 25, marginHorizontal: space},
  turnover: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: 20,
    marginVertical: 15,
    marginHorizontal: space,
  },
});
