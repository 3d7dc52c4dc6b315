import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {InputField} from '@/components/form/InputField';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {TransferOutStyles} from './transferOutStyles';
import {isTooLongAddress} from './withdrawalRules';

/** A phone's field shows half of an address, and money sent to a wrong one is lost: the whole stands below it. */
export function UsdtAddressField({theme, onChange}: {theme: ThemeKey; onChange: (address: string) => void}) {
  const [address, setAddress] = useState('');

  function change(text: string) {
    setAddress(text);
    onChange(text);
  }

  return (
    <>
      <InputField
        theme={theme}
        title={t('page.WalletOut_Address')}
        placeholder={t('page.WalletOut_Address_Input_Tip')}
        titleStyle={styles.title}
        hasLine={false}
        style={TransferOutStyles.field}
        reg={INPUT_PATTERNS.uid1}
        isRefused={isTooLongAddress}
        onChangeText={change}
      />
      {!!address && !DeviceInfo.isPad && <Text style={TransferOutStyles.address(theme)}>{address}</Text>}
    </>
  );
}

const styles = StyleSheet.create({title: {maxWidth: '35%'}});
