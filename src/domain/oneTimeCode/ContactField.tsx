import {useRef} from 'react';
import {FromDraft} from '@/components/form/Draft';
import {InputField, type InputFieldProps} from '@/components/form/InputField';
import {PickerSheet, type PickerSheetHandle} from '@/components/sheets/PickerSheet';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {areaCodeLabel} from '@/core/language/areaCodeLabel';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {t} from '@/i18n';
import {useCodeState, type CodeWidgetProps} from './codeWidgetProps';
import {readPhone} from './readPhone';

const EMAIL_LENGTH_MAX = 320;

type ContactFieldProps = CodeWidgetProps & Pick<InputFieldProps, 'onFocus' | 'placeholder'>;

/** The phone number with its area code, or the e-mail address, by the chosen channel. */
export function ContactField({code, theme, onFocus, placeholder}: ContactFieldProps) {
  const sheet = useRef<PickerSheetHandle>(null);
  const areaCode = useCodeState(code, (state) => state.areaCode);
  const shared = {
    theme,
    onFocus,
    onChangeText: code.typeContact,
    style: {width: '100%', backgroundColor: THEME_PALETTES[theme].bgColor_01},
    mainStyle: {paddingHorizontal: StyleConstants.designSpace},
  } as const;

  if (!code.isPhone) {
    return (
      <FromDraft of={code.draft} pick={({email}) => email}>
        {(email) => (
          <InputField
            {...shared}
            title={t('page.Common_Email')}
            placeholder={placeholder ?? t('page.Common_Input_Email')}
            keyboardType="email-address"
            reg={INPUT_PATTERNS.email}
            maxLength={EMAIL_LENGTH_MAX}
            defaultValue={email}
          />
        )}
      </FromDraft>
    );
  }

  function read(typed: string, chosen = areaCode) {
    const number = readPhone(typed, chosen, code.areaCodes);
    // The field refuses a longer one.
    if (number.phone.length <= APP_CONSTANTS.PHONE_LENGTH_MAX) code.setAreaCode(number.areaCode);
    return number.phone;
  }

  const chosen = code.areaCodes.filter(({PhoneCode}) => PhoneCode === areaCode);
  return (
    <>
      <FromDraft key="phone" of={code.draft} pick={({phone}) => phone}>
        {(phone) => (
          <InputField
            {...shared}
            leftCode={`+${areaCode}`}
            selCallback={() => sheet.current?.showData(chosen.map(areaCodeLabel))}
            placeholder={placeholder ?? t('page.Common_Input_Phone')}
            keyboardType={InputField.type}
            read={read}
            maxLength={APP_CONSTANTS.PHONE_LENGTH_MAX}
            defaultValue={phone}
          />
        )}
      </FromDraft>
      <PickerSheet
        ref={sheet}
        title={t('page.Please_Select_Area_Code')}
        confirm={t('page.Common_Confirm')}
        cancel={t('page.Common_Cancel')}
        data={code.areaCodes.map(areaCodeLabel)}
        callBackDataValue={(_, index) => code.typeContact(read(code.state.phone, code.areaCodes[index]?.PhoneCode))}
      />
    </>
  );
}
