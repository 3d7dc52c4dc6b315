import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {AppButton, type AppButtonProps} from '@/core/look/AppButton';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

export function ButtonsPage({theme}: PageProps) {
  const [presses, setPresses] = useState<string[]>([]);
  const buttons: Record<string, Partial<AppButtonProps>> = {
    Active: {},
    Disabled: {type: 'DISABLED'},
    Alert: {type: 'ALERT'},
    'Own colour': {color: '#ED1C34'},
    'With an icon': {icon: ICONS.vq_action_chat, iconSize: 24, iconColor: THEME_PALETTES[theme].btnColor},
    'While a request runs': {httpMode: true, isRequest: true},
    'Long title': {title: t('page.Real_Name_Tip_User')},
  };
  return (
    <Sheet>
      {Object.entries(buttons).map(([name, props]) => (
        <Specimen key={name} title={name}>
          <AppButton
            theme={theme}
            title={t('page.Common_Confirm')}
            style={styles.button}
            onPress={() => setPresses([...presses, name])}
            {...props}
          />
        </Specimen>
      ))}
      <Reported value={presses} />
    </Sheet>
  );
}

const styles = StyleSheet.create({button: {marginHorizontal: 10}});
