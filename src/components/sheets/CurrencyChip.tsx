import {Image, StyleSheet, View, type ViewProps} from 'react-native';
import {BrandAssets} from '@/core/look/brandAssets';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';

export type CurrencyChipProps = Pick<ViewProps, 'style' | 'onLayout'> & {
  theme: ThemeKey;
  currency?: string | null;
  /** Without it the chip is no button. */
  onPress?: () => void;
  /** The drop-down mark. */
  hasSelectIcon?: boolean;
  hasBorder?: boolean;
  /** The currency's picture. */
  hasIcon?: boolean;
};

export function CurrencyChip(props: CurrencyChipProps) {
  const {theme, currency, onPress, hasSelectIcon = true, hasBorder, hasIcon, onLayout} = props;
  const {bgColor, lineColor_01, txtDarkColor} = THEME_PALETTES[theme];
  const style = [
    styles.chip,
    {paddingHorizontal: hasIcon ? 8 : 15},
    hasBorder && {borderWidth: 1, borderColor: lineColor_01},
    props.style,
  ];
  const content = (
    <>
      {hasIcon && !!currency && (
        <Image
          aria-hidden
          source={BrandAssets.getCurrencyIcon(currency)}
          style={[styles.icon, {backgroundColor: bgColor}]}
        />
      )}
      {!!currency && (
        <Text numberOfLines={1} style={[styles.code, {color: txtDarkColor}]}>
          {currency}
        </Text>
      )}
      {hasSelectIcon && <SvgIcon name={ICONS.vq_drop_sel} size={14} color={hasIcon ? txtDarkColor : undefined} />}
    </>
  );

  return onPress ? (
    <DebouncedTouchable
      aria-label={currency || t('page.Common_Choose')}
      style={style}
      onLayout={onLayout}
      onPress={() => onPress()}
    >
      {content}
    </DebouncedTouchable>
  ) : (
    <View style={style} onLayout={onLayout}>
      {content}
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {height: 32, flexDirection: 'row', alignItems: 'center', gap: 8, borderRadius: 16},
  icon: {width: 24, height: 24, borderRadius: 12},
  code: {flexShrink: 1, fontSize: StyleConstants.textSmall},
});
