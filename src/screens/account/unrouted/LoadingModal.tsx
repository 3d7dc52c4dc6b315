import {useEffect, useRef} from 'react';
import {ActivityIndicator, Pressable, StyleSheet} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Layer} from '@/core/overlay/Layer';
import {LoadingAnimation} from '@/core/overlay/LoadingAnimation';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {useAppDispatch, useAppSelector} from '@/core/store/hooks';
import {t} from '@/i18n';

const DISMISSIBLE_MS = 5000;

/** @unused Covers the app while the store's `loading` flag is set. A tap closes it, but only in its first seconds. */
export function LoadingModal() {
  const dispatch = useAppDispatch();
  const visible = useAppSelector((state) => state.app.loading);
  const theme = useAppSelector((state) => state.theme.currentTheme);
  const wasVisible = useRef(visible);
  const shownAt = useRef(-Infinity);
  useEffect(() => {
    if (visible && !wasVisible.current) shownAt.current = Date.now();
    wasVisible.current = visible;
  }, [visible]);

  function dismiss() {
    if (Date.now() - shownAt.current <= DISMISSIBLE_MS) dispatch({type: ACTION_TYPES.APP_SHOW_LOADING, loading: false});
  }

  return (
    <Layer level="notice">
      {visible && (
        <Pressable role="progressbar" aria-label={t('page.List_Loading')} onPress={dismiss} style={styles.ground}>
          {DeviceInfo.deviceOS === 'ios' ? (
            <ActivityIndicator size="large" color={THEME_PALETTES[theme].themeColor} />
          ) : (
            <LoadingAnimation size={80} />
          )}
        </Pressable>
      )}
    </Layer>
  );
}

const styles = StyleSheet.create({
  // The wheel is white, and would not be seen over a clear ground.
  ground: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: StyleConstants.modal},
});
