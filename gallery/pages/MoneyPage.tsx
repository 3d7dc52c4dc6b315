import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {plainAmount} from '@/components/money/amount';
import {MoneyInput, type MoneyInputProps} from '@/components/money/MoneyInput';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {fillText, t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

export function MoneyPage({theme}: PageProps) {
  const title = t('page.Common_Amount');
  const fields: Record<string, MoneyInputProps> = {
    Plain: {title, currency: 'MYR'},
    'Whole numbers': {
      title: t('page.Wallet_Amount_Total'),
      currency: 'IDR',
      maxLength: 10,
      defaultValue: '9,999,999,999',
    },
    Longest: {title: t('page.SMS_Not_Receive'), currency: 'THB', maxLength: 10, defaultValue: '9,999,999,999.99'},
    Game: {isGame: true, showDelete: true, defaultValue: '250.00', lineStyle: styles.noLine},
    Disabled: {disabled: true, showDelete: true, defaultValue: '1,234.00'},
  };
  return (
    <Sheet>
      <Specimen title="Steered">
        <SteeredField theme={theme} />
      </Specimen>
      {Object.entries(fields).map(([name, props]) => (
        <Specimen key={name} title={name}>
          <Field theme={theme} {...props} />
        </Specimen>
      ))}
    </Sheet>
  );
}

function Field(props: MoneyInputProps) {
  const [reported, setReported] = useState<string>();
  return (
    <>
      <MoneyInput {...props} style={styles.card} onChangeText={setReported} />
      <Reported value={reported} />
    </>
  );
}

/** As a screen holds it: the amount is kept without commas and handed back. */
function SteeredField({theme}: PageProps) {
  const [amount, setAmount] = useState('');
  const [currency, setCurrency] = useState('MYR');
  const [balance, setBalance] = useState(50000.555);
  return (
    <>
      <MoneyInput
        theme={theme}
        style={styles.card}
        title={t('page.Transfer_Amount')}
        placeholder={fillText(t('page.AngPao_Send_Min'), {$VALUE$: '1.00'})}
        currency={currency}
        showCurrency={false}
        moreDetail={<Link title={currency} onPress={() => setCurrency(currency === 'MYR' ? 'VND' : 'MYR')} />}
        right={<Link title="All" onPress={() => setAmount(String(balance))} />}
        maxAmount={balance}
        defaultValue={Number(amount) ? amount : ''}
        onChangeText={(text) => setAmount(plainAmount(text))}
      />
      <View style={styles.row}>
        <Reported value={amount} />
        <Link title="Lower the balance" onPress={() => setBalance(500)} />
      </View>
    </>
  );
}

function Link({title, onPress}: {title: string; onPress: () => void}) {
  return (
    <Touchable onPress={onPress}>
      <Text style={styles.link}>{title}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  card: {backgroundColor: 'white'},
  noLine: {height: 0},
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  link: {paddingHorizontal: 12, textDecorationLine: 'underline'},
});
