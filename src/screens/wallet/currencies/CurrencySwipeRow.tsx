import {useRef, useState, type ReactNode} from 'react';
import {StyleSheet, View, type ViewInstance} from 'react-native';
import {SwipeButton} from '@/components/people/SwipeButton';
import {SwipeHandle} from '@/components/people/SwipeHandle';
import {BROWSER_DRAG, useSidewaysDrag} from '@/components/people/useSidewaysDrag';
import type {ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {t} from '@/i18n';

type CurrencySwipeRowProps = {
  theme: ThemeKey;
  disabled: boolean;
  /** Adds the settlement button, for which the platform has no request yet: it only closes the row. */
  hasSettment: boolean;
  onSetMain: () => void;
  children: ReactNode;
};

const BUTTON_WIDTH = 90;
const SENSITIVITY = 30;

/** A wallet that is dragged to the left to uncover the button that makes it the main one. */
export function CurrencySwipeRow({theme, disabled, hasSettment, onSetMain, children}: CurrencySwipeRowProps) {
  const handle = useRef<ViewInstance>(null);
  const [wasOpened, setOpen] = useState(false);
  const isOpen = wasOpened && !disabled;
  const close = () => setOpen(false);
  const {distance, handlers} = useSidewaysDrag({
    sensitivity: SENSITIVITY,
    disabled,
    onTouch: isOpen ? close : undefined,
    onEnd: (moved) => setOpen(moved < 0),
  });

  const width = BUTTON_WIDTH * (hasSettment ? 2 : 1);
  const offset = Math.max(-width, Math.min(0, distance ?? (isOpen ? -width : 0)));
  const shift = {transform: [{translateX: offset}]};
  const button = {theme, btnWidth: BUTTON_WIDTH};

  function setMain() {
    close();
    onSetMain();
  }

  return (
    <View style={styles.row}>
      <View {...handlers} style={[!disabled && BROWSER_DRAG, shift]}>
        {children}
        {/* Keeps a browser from taking the drag, or the touch that closes the row, for a click on the content. */}
        {(isOpen || distance !== undefined) && <View style={StyleSheet.absoluteFill} />}
        {!disabled && <SwipeHandle ref={handle} theme={theme} isOpen={isOpen} onPress={() => setOpen(!isOpen)} />}
      </View>
      {offset < 0 && (
        <View style={[styles.buttons, shift]}>
          <SwipeButton {...button} type="currency" title={t('page.Wallet_Currency_Set')} onPress={setMain} />
          {hasSettment && (
            <SwipeButton {...button} type="settlement" title={t('page.Wallet_Settlement_Set')} onPress={close} />
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {marginTop: 10, marginHorizontal: StyleConstants.designSpace_Big, borderRadius: 10, overflow: 'hidden'},
  buttons: {position: 'absolute', top: 0, bottom: 0, left: '100%', flexDirection: 'row'},
});
