import {useSyncExternalStore, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {DrawingBoundary} from '@/core/basics/DrawingBoundary';
import {t} from '@/i18n';
import {Plane} from '@/platform/views/Plane';
import type {Cover} from '@/platform/views/Plane.types';
import {LayerContext} from './LayerContext';
import {overlay, type OverlayEntry} from './overlay';
import {Toast} from './Toast';

function strongestCover(entries: readonly OverlayEntry[]): Cover {
  const covers = entries.map(({cover, isWaiting}) => (isWaiting ? 'none' : cover));
  if (covers.includes('shut')) return 'shut';
  return covers.includes('pause') ? 'pause' : 'none';
}

/** A sheet or dialog that cannot be drawn must not go on covering the screen. */
function giveUp(id: number) {
  overlay.remove(id);
  Toast.showError({title: t('page.LoginFailTips')});
}

/**
 * Draws the overlays above its children. The screens go inside it rather than beside it, so that it can take them out
 * of reach of keyboards and screen readers while something covers them.
 */
export function OverlayHost({children}: {children: ReactNode}) {
  const entries = useSyncExternalStore(overlay.subscribe, overlay.getEntries);
  return (
    <View style={styles.host}>
      <Plane coveredBy={strongestCover(entries)}>{children}</Plane>
      {entries.map(({id, cover, element, isWaiting}, index) => {
        const coveredBy = isWaiting ? 'shut' : strongestCover(entries.slice(index + 1));
        return (
          <Plane key={id} coveredBy={coveredBy} isHidden={isWaiting} takesFocus={cover === 'shut'}>
            <DrawingBoundary onFailure={() => giveUp(id)}>
              <LayerContext value={coveredBy}>{element}</LayerContext>
            </DrawingBoundary>
          </Plane>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({host: {flex: 1}});
