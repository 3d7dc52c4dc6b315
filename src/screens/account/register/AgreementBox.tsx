import {TitledCheckBox} from '@/components/form/TitledCheckBox';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {RegisterStyles} from '@/core/look/registerStyles';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

type AgreementBoxProps = {theme: ThemeKey; onChange: (isAgree: boolean) => void; onOpen: () => void};

/** The box that accepts the user agreement, and the link that opens it. */
export function AgreementBox({theme, onChange, onOpen}: AgreementBoxProps) {
  return (
    <TitledCheckBox
      theme={theme}
      title={t('page.Common_Agree')}
      callback={onChange}
      style={RegisterStyles.rg_agree}
      right={
        <DebouncedTouchable role="link" hitSlop={6} onPress={onOpen}>
          <Text style={[RegisterStyles.rg_agree_txt, {color: THEME_PALETTES[theme].themeColor}]}>
            {t('page.Common_Service_Agreement')}
          </Text>
        </DebouncedTouchable>
      }
    />
  );
}
