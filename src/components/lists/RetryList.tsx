import {use} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {EndRoomContext} from '@/core/navigation/EndRoomContext';
import {t} from '@/i18n';

/** Takes the place of a paged list that could not be read. */
export function RetryList({theme, onRetry}: {theme: ThemeKey; onRetry: () => void}) {
  const {txtGrayColor, themeColor} = THEME_PALETTES[theme];
  return (
    <View style={[styles.page, !use(EndRoomContext) && styles.raised]}>
      <Image aria-hidden source={IMAGES.vq_empty} resizeMode="contain" style={styles.picture} />
      <View style={styles.line}>
        <Text style={[styles.text, {color: txtGrayColor}]}>{` ${t('page.List_NO_DATA')}，`}</Text>
        <DebouncedTouchable hitSlop={10} onPress={() => onRetry()} style={styles.retry}>
          <Text style={[styles.text, {color: themeColor}]}>{t('page.Common_Retry_Click')}</Text>
          <SvgIcon name={ICONS.vq_reset} size={16} color={themeColor} />
        </DebouncedTouchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
  // Unless the page leaves room at its end anyway.
  raised: {paddingBottom: 80},
  picture: {width: 150, height: 108},
  line: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', marginTop: 10, marginHorizontal: 15},
  retry: {flexDirection: 'row', alignItems: 'center', gap: 4},
  text: {fontSize: StyleConstants.textNormal, lineHeight: 24},
});
