import {Fragment} from 'react';
import {View} from 'react-native';
import {MoneyEye} from '@/components/money/MoneyEye';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {walletFigures, type Balances} from './figures';
import {MyTabStyles} from './myTabStyles';
import {FigureLabel, FigureValue} from './sectionParts';

type WalletCardProps = {
  theme: ThemeKey;
  wallet: Balances;
  showMoney: boolean;
  onPress: () => void;
  onEye: () => void;
};

export function WalletCard({theme, wallet, showMoney, onPress, onEye}: WalletCardProps) {
  const {total, balances, isStacked} = walletFigures(wallet, showMoney);
  // The eye lies over the card and not inside it: a button hides the buttons inside it from screen readers.
  return (
    <View>
      <DebouncedTouchable activeOpacity={0.8} onPress={onPress} style={MyTabStyles.my_wallet(theme)}>
        <View style={MyTabStyles.my_wallet_header}>
          <Text style={MyTabStyles.my_title(theme)}>{t('page.Wallet_Currency')}</Text>
          <Text style={MyTabStyles.my_wallet_total(theme)}>{total}</Text>
        </View>
        <View style={!isStacked && MyTabStyles.my_figures}>
          {balances.map(({label, value}, index) => (
            <Fragment key={index}>
              {index > 0 && !isStacked && <View style={MyTabStyles.my_figure_line(theme)} />}
              <View style={isStacked ? MyTabStyles.my_wallet_row : MyTabStyles.my_figure}>
                <FigureLabel theme={theme} text={label} />
                <FigureValue theme={theme} text={value} />
              </View>
            </Fragment>
          ))}
        </View>
      </DebouncedTouchable>
      <MoneyEye
        showMoney={showMoney}
        size={20}
        color={THEME_PALETTES[theme].txtDarkColor}
        style={MyTabStyles.my_wallet_eye}
        onPress={onEye}
      />
    </View>
  );
}
