/*
 * Shows one page of widgets inside the app's own frame, store and overlay host, or a list of links
 * if no known page is asked for. The choice lives in the address alone: the query is read once
 * when the module loads, and theme and language go into the store before the first render. A link
 * changes one parameter and loads the document again, which is how a new choice takes effect.
 */
import {ScrollView, StyleSheet, View} from 'react-native';
import {Provider} from 'react-redux';
import {setLocale} from '@/core/language/i18nSlice';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {Text} from '@/core/look/Text';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {LANGUAGE_CODES} from '@/i18n';
import {AppFrame} from '@/platform/views/AppFrame';
import {configureStore} from '@/root/store';
import {PAGES} from './pages';

const isThemeKey = (key: string): key is ThemeKey => key in THEME_PALETTES;

const query = new URLSearchParams(location.search);
const askedTheme = query.get('theme') ?? '';
/**
 * A missing or unknown theme becomes `kestov`.
 */
const theme = isThemeKey(askedTheme) ? askedTheme : 'kestov';

const store = configureStore();
store.dispatch({type: ACTION_TYPES.APP_THEME_CHANGE, payload: theme});
store.dispatch(setLocale(query.get('language') ?? 'en'));

/** Every widget with its states, for development only: `/?page=NAME&theme=KEY&language=CODE`. */
export function Gallery() {
  const Page = PAGES[query.get('page') ?? ''] ?? Contents;
  return (
    <AppFrame>
      <Provider store={store}>
        <OverlayHost>
          <View style={[styles.page, {backgroundColor: THEME_PALETTES[theme].bgColor}]}>
            <Page theme={theme} />
          </View>
        </OverlayHost>
      </Provider>
    </AppFrame>
  );
}

function Contents() {
  return (
    <ScrollView contentContainerStyle={styles.contents}>
      <Links parameter="theme" values={Object.keys(THEME_PALETTES)} />
      <Links parameter="language" values={LANGUAGE_CODES} />
      <Links parameter="page" values={Object.keys(PAGES).sort()} />
    </ScrollView>
  );
}

function Links({parameter, values}: {parameter: string; values: readonly string[]}) {
  const open = (value: string) => {
    // The other parameters stay: from `?page=form`, choosing the language `en` leads to
    // `?page=form&language=en`. Changing `query` alone would show nothing, as it is not React
    // state.
    query.set(parameter, value);
    location.assign(`?${query.toString()}`);
  };
  return (
    <View style={styles.links}>
      {values.map((value) => (
        <Text
          key={value}
          role="link"
          style={[styles.link, query.get(parameter) === value && styles.chosen]}
          onPress={() => open(value)}
        >
          {value}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  contents: {padding: 12, gap: 24},
  links: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
  link: {padding: 10, borderRadius: 6, backgroundColor: '#FFFFFF'},
  chosen: {fontWeight: 'bold'},
});
