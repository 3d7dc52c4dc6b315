import {LinearGradient} from 'expo-linear-gradient';
import {memo, useRef, useState} from 'react';
import {Image, StyleSheet} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {RedPacketUtil} from '@/components/redPacket/redPacketUtil';
import {SettingRow} from '@/components/rows/SettingRow';
import {PickerSheet, type PickerSheetHandle} from '@/components/sheets/PickerSheet';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {useLocale} from '@/core/language/useLocale';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {useAppSelector} from '@/core/store/hooks';
import {t} from '@/i18n';
import {FieldStyles} from '../CountField';
import {audiencesOf, greetingOf, type AngPaoSetting, type IssueOptions} from './issueRules';

const LONGEST_GREETING = 50;
const COVER_BAND = ['#FFFFFF', '#FFE8DE'] as const;

type OptionRowsProps = {
  theme: ThemeKey;
  /** Only a lucky packet may keep its receivers secret. */
  isLucky: boolean;
  Blessings: AngPaoSetting['Blessings'];
  /** Another one empties the greeting. */
  round: number;
  onChange: (change: Partial<IssueOptions>) => void;
  onGreetingFocus: () => void;
  onPreview: () => void;
};

/** Who may claim the packet, its cover and its greeting. */
export const OptionRows = memo(function OptionRows(props: OptionRowsProps) {
  const {theme, isLucky, Blessings, round, onChange} = props;
  const [isAllowedDetail, setAllowedDetail] = useState(false);
  useLocale();

  function allowDetail(IsAllowedDetail: boolean) {
    setAllowedDetail(IsAllowedDetail);
    onChange({IsAllowedDetail});
  }

  return (
    <>
      <AudienceRow theme={theme} onChange={onChange} />
      <CoverRow theme={theme} onPress={props.onPreview} />
      <InputField
        key={round}
        theme={theme}
        title={t('page.Red_Info')}
        angpaoPlace={greetingOf('', Blessings)}
        maxLength={LONGEST_GREETING}
        fixReg={INPUT_PATTERNS.spaceTrim}
        style={FieldStyles.row}
        titleStyle={FieldStyles.title}
        inputStyle={FieldStyles.input}
        onFocus={props.onGreetingFocus}
        onChangeText={(BlessingWords) => onChange({BlessingWords})}
      />
      {isLucky && (
        <SettingRow
          theme={theme}
          title={t('page.Red_Allow_Detail_Show')}
          isSwitch
          isRedPacket
          isOpen={isAllowedDetail}
          callback={allowDetail}
        />
      )}
    </>
  );
});

function AudienceRow({theme, onChange}: Pick<OptionRowsProps, 'theme' | 'onChange'>) {
  const audiences = audiencesOf(useAppSelector(({user}) => user.UserType));
  const titles = audiences.map(({title}) => t(title));
  const [chosen, setChosen] = useState(0);
  const sheet = useRef<PickerSheetHandle>(null);

  function choose(_title: string, index: number) {
    setChosen(index);
    onChange({ReceiveObject: audiences[index]?.value});
  }

  return (
    <>
      <SettingRow
        theme={theme}
        title={t('page.AngPao_Send_Target')}
        detail={titles[chosen]}
        callback={() => sheet.current?.showData([titles[chosen]])}
      />
      <PickerSheet
        ref={sheet}
        title={t('page.Common_Type')}
        confirm={t('page.Common_Confirm')}
        data={titles}
        callBackDataValue={choose}
      />
    </>
  );
}

function CoverRow({theme, onPress}: {theme: ThemeKey; onPress: () => void}) {
  const {txtDarkColor, txtGrayColor} = THEME_PALETTES[theme];
  return (
    <DebouncedTouchable activeOpacity={0.6} onPress={() => onPress()}>
      <LinearGradient colors={COVER_BAND} start={{x: 0, y: 0}} end={{x: 1, y: 0}} style={styles.band}>
        <Text style={[styles.title, {color: txtDarkColor}]}>{t('page.Red_Skin')}</Text>
        <Image aria-hidden source={RedPacketUtil.getRedPacketIcon('redbag_skin_small_01')} style={styles.cover} />
        <SvgIcon name={ICONS.vq_next} size={12} color={txtGrayColor} />
      </LinearGradient>
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  band: {
    height: 80,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: StyleConstants.designSpace_Big,
  },
  title: {flex: 1, fontSize: StyleConstants.textBig},
  cover: {width: 36, height: 50},
});
