import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {InputField, type InputFieldProps} from '@/components/form/InputField';
import {SearchBar} from '@/components/form/SearchBar';
import {SegmentSwitch} from '@/components/form/SegmentSwitch';
import {TabSwitch} from '@/components/form/TabSwitch';
import {TitledCheckBox} from '@/components/form/TitledCheckBox';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

function fields(report: (value: unknown) => void): InputFieldProps[] {
  const digits = {reg: INPUT_PATTERNS.number, keyboardType: InputField.type};
  const secret = {isSecure: true, isRealName: true, placeholder: t('page.Common_Input_Password02')};
  return [
    {leftIcon: ICONS.vq_uid, hasLeftLine: true, placeholder: 'UID', reg: INPUT_PATTERNS.uid1},
    {...secret, leftIcon: ICONS.vq_pwd, hasLeftLine: true},
    {...secret, title: t('page.Login_Password_Confirm')},
    {...digits, leftCode: '+60', selCallback: () => report('area code'), placeholder: t('page.Common_Phone')},
    {...digits, title: 'KQZW - ', placeholder: t('page.Common_Input_Code'), maxLength: 6},
    {title: t('page.Common_Name'), defaultValue: 'Tan Mei Ling', isText: true},
    {title: t('page.Common_Account'), defaultValue: 'meiling88', editable: false},
    {
      ...digits,
      title: t('page.RedBag_Number'),
      defaultValue: '8',
      maxNumber: 20,
      isInt: true,
      inputStyle: styles.alignedRight,
      right: <Text style={styles.unit}>{t('page.RedBag_A')}</Text>,
    },
    {
      title: t('page.Red_Info'),
      angpaoPlace: t('page.Red_Info_Default'),
      maxLength: 15,
      inputStyle: styles.alignedRight,
      hasLine: false,
    },
  ];
}

export function FormPage({theme}: PageProps) {
  const [reported, setReported] = useState<unknown>();
  const common = {theme, callback: setReported};
  const codes = [t('page.Common_Phone_Code'), t('page.Common_Email_Code')];
  const link = <Text style={{color: THEME_PALETTES[theme].txtThemeColor}}>{t('page.SMS_Contact')}</Text>;
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Fields">
        <View style={styles.card}>
          {fields(setReported).map((props, index) => (
            <InputField key={index} theme={theme} onChangeText={setReported} {...props} />
          ))}
        </View>
      </Specimen>
      <Specimen title="Search">
        <View style={[styles.card, styles.spaced]}>
          <SearchBar
            {...common}
            placeholder={t('page.searchFriendUIDEmail')}
            hasScan
            scanCallback={() => setReported('scan')}
          />
          <SearchBar
            theme={theme}
            placeholder={t('page.Common_Search')}
            canSearch={false}
            callback={() => setReported('open')}
          />
        </View>
      </Specimen>
      <Specimen title="Segments">
        <SegmentSwitch {...common} />
      </Specimen>
      <Specimen title="Locked segments">
        <SegmentSwitch {...common} selArr={codes} defaultIndex={1} disabledIndex={2} />
      </Specimen>
      <Specimen title="Tabs">
        <TabSwitch {...common} selArr={codes} />
      </Specimen>
      <Specimen title="Check boxes">
        <View style={[styles.card, styles.spaced]}>
          <TitledCheckBox {...common} title={t('page.Login_Account_Remember')} />
          <TitledCheckBox {...common} title={t('page.SMS_Not_Receive')} isSel right={link} />
        </View>
      </Specimen>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  card: {paddingHorizontal: 10, backgroundColor: 'white'},
  spaced: {gap: 10, paddingVertical: 10},
  alignedRight: {textAlign: 'right'},
  unit: {marginLeft: 8},
});
