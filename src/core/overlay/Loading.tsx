import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {getCurrentTheme} from '@/core/look/currentTheme';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {LoadingAnimation} from './LoadingAnimation';
import {overlay} from './overlay';
import {TouchShield} from './TouchShield';

export function LoadingBox({backgroundColor = 'rgba(0,0,0,0.8)'}: {backgroundColor?: string}) {
  const text = t('page.List_Loading');
  return (
    <TouchShield>
      <View accessible role="progressbar" aria-label={text} style={[styles.box, {backgroundColor}]}>
        {DeviceInfo.deviceOS === 'ios' ? (
          <ActivityIndicator size="large" color={THEME_PALETTES[getCurrentTheme()].txtWhiteColor} />
        ) : (
          <LoadingAnimation size={40} />
        )}
        <Text style={styles.text}>{text}</Text>
      </View>
    </TouchShield>
  );
}

const slot = overlay.slot('notice');
const holds = new Set<object>();
/** Whoever has shown it last without holding it, and still needs it. */
let shownFor: object | undefined;

function hideIfOver() {
  if (!shownFor && holds.size === 0) slot.hide();
}

/** The overlay of a running request. There is at most one. */
export const Loading = {
  /** Returns what removes this overlay, but not one that has replaced it or that is held. */
  show: () => {
    const own = (shownFor = {});
    slot.show(<LoadingBox />);
    return () => {
      if (shownFor === own) Loading.hidden();
    };
  },

  /** `evenHeld`: for what concerns the whole app, and must not wait for a request. */
  hidden: (evenHeld = false) => {
    shownFor = undefined;
    if (evenHeld) holds.clear();
    hideIfOver();
    return true;
  },

  /** Shows it and keeps it, whichever other request ends meanwhile. Returns what lets it go. */
  hold: () => {
    const hold = {};
    holds.add(hold);
    slot.show(<LoadingBox />);
    return () => {
      if (holds.delete(hold)) hideIfOver();
    };
  },

  isHeld: () => holds.size > 0,

  get theme(): ThemeKey {
    return getCurrentTheme();
  },
};

const styles = StyleSheet.create({
  box: {
    width: 120,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 8,
    borderRadius: 8,
  },
  text: {marginTop: 12, color: StyleConstants.whiteColor, fontSize: StyleConstants.textSmall, textAlign: 'center'},
});
