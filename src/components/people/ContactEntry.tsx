import {Image, View, type ImageSourcePropType} from 'react-native';
import {SearchBar} from '@/components/form/SearchBar';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import type {ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {ContactListStyles as styles} from './contactListStyles';

type EntryProps = {theme: ThemeKey; onPress: () => void};

type ContactEntryProps = EntryProps & {icon: ImageSourcePropType; title: string; count?: number};

const LARGEST_COUNT = 99;

/** A row above a list of contacts that leads elsewhere. */
export function ContactEntry({theme, icon, title, count = 0, onPress}: ContactEntryProps) {
  return (
    <DebouncedTouchable activeOpacity={0.5} style={styles.ct_search(theme)} onPress={() => onPress()}>
      <View>
        <Image aria-hidden source={icon} style={styles.ct_search_icon} />
        {count > 0 && (
          <View style={styles.ct_red(theme)}>
            <Text numberOfLines={1} style={styles.ct_red_txt}>
              {count > LARGEST_COUNT ? `${LARGEST_COUNT}+` : count}
            </Text>
          </View>
        )}
      </View>
      <Text style={styles.ct_search_txt(theme)}>{title}</Text>
    </DebouncedTouchable>
  );
}

export function HelpdeskEntry(props: EntryProps) {
  return <ContactEntry {...props} icon={IMAGES.vq_tool_service} title={t('page.Common_Contact_Service')} />;
}

export function SearchEntry({theme, onPress}: EntryProps) {
  return (
    <SearchBar
      theme={theme}
      canSearch={false}
      placeholder={t('page.Common_Search')}
      style={styles.ct_search_bar}
      callback={onPress}
    />
  );
}
