import {memo, useRef} from 'react';
import {Keyboard, StyleSheet} from 'react-native';
import {LanguageSheet, type LanguageSheetHandle} from '@/components/sheets/LanguageSheet';
import {LanguageList, type LanguageEntry} from '@/core/language/languageList';
import {applyLanguage} from '@/core/language/startLanguage';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {LoginStyles} from '@/core/look/loginStyles';
import type {ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {t} from '@/i18n';

/** The flag of the app's language. It opens the sheet in which another is chosen, and applies and stores that. */
export const LanguageButton = memo(function LanguageButton({theme, isInBar}: {theme: ThemeKey; isInBar?: boolean}) {
  const dispatch = useAppDispatch();
  const language = LanguageList.getDefaultLanConfigWithKey(useAppSelector((state) => state.i18n.locale));
  const sheet = useRef<LanguageSheetHandle>(null);

  function open() {
    Keyboard.dismiss();
    sheet.current?.show();
  }

  const choose = ({key}: LanguageEntry) => dispatch(applyLanguage(key));

  return (
    <>
      <DebouncedTouchable
        aria-label={`${t('page.Common_Sel_Language')}: ${language.title}`}
        onPress={open}
        style={[LoginStyles.lg_lan, styles.button, isInBar && styles.inBar]}
      >
        <SvgIcon name={language.icon} size={32} />
        {!isInBar && <SvgIcon name={ICONS.vq_drop_sel} size={14} style={LoginStyles.lg_lan_right} />}
      </DebouncedTouchable>
      <LanguageSheet ref={sheet} theme={theme} callback={choose} />
    </>
  );
});

const styles = StyleSheet.create({button: {alignSelf: 'stretch', alignItems: 'center'}, inBar: {paddingRight: 15}});
