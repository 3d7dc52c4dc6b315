import {use, useEffect, useRef, useState, type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewInstance, type ViewStyle} from 'react-native';
import {HideLettersContext} from '@/components/lists/HideLettersContext';
import {RowItemContext} from '@/components/lists/RowItemContext';
import {getCurrentTheme} from '@/core/look/currentTheme';
import type {ThemeKey} from '@/core/look/palettes';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {t} from '@/i18n';
import {SwipeButton} from './SwipeButton';
import {SwipeHandle} from './SwipeHandle';
import {BROWSER_DRAG, useSidewaysDrag} from './useSidewaysDrag';

export type SwipeRowProps = {
  theme?: ThemeKey;
  children?: ReactNode;
  /** The row is 50 high unless this says otherwise. */
  style?: StyleProp<ViewStyle>;
  /** How far a move must go sideways to count. */
  sensitivity?: number;
  disabled?: boolean;
  btnWidth?: number;
  /** The right button needs a second press. */
  reConfirm?: boolean;
  /** Adds the transfer button on the left. */
  left?: boolean;
  /** The right button sets the main currency; its press still arrives through `delete`. */
  isCurrency?: boolean;
  /** The row does not stay open while this is true. A list keeps one row open by setting it on all the others. */
  close?: boolean;
  sectionId?: number;
  rowId?: number;
  onOpen?: (sectionId: number, rowId: number) => void;
  delete?: () => void;
  onTransfer?: () => void;
  /** Tells the list around the row whether it may scroll. */
  scroll?: (mayScroll: boolean) => void;
};

type Opening = {
  /** Opened without a swipe, the row shows `all` its buttons side by side. */
  side: 'left' | 'right' | 'all';
  /** The list's item at that time. */
  item: unknown;
  confirm?: boolean;
};

const CONFIRM_WIDENING = 1.5;

/** A row that is dragged sideways to uncover its actions. */
export function SwipeRow(props: SwipeRowProps) {
  const {theme = getCurrentTheme(), sensitivity = 30, disabled = false, btnWidth = 50, left, isCurrency} = props;
  const item = use(RowItemContext);
  const handle = useRef<ViewInstance>(null);
  const [opening, setOpening] = useState<Opening>();
  // A delete that waits for its confirmation must neither pass to the next item that this row is used for, nor still be
  // armed when the user comes back. Only the open row follows what lies on its screen.
  if (opening && (props.close || disabled || opening.item !== item || use(CoveredContext))) setOpening(undefined);

  // The list's letters would take the presses that are meant for the right button.
  const hideLetters = use(HideLettersContext);
  const showsRight = !!opening && opening.side !== 'left';
  useEffect(() => (showsRight ? hideLetters?.() : undefined), [showsRight, hideLetters]);

  function open(side: Opening['side']) {
    setOpening({side, item});
    props.onOpen?.(props.sectionId ?? -1, props.rowId ?? -1);
  }

  function close() {
    if (opening?.side === 'all') handle.current?.focus();
    setOpening(undefined);
  }

  function pressLeft() {
    close();
    props.onTransfer?.();
  }

  function pressRight() {
    if (!opening) return;
    if (props.reConfirm && !opening.confirm) return setOpening({...opening, confirm: true});
    close();
    props.delete?.();
  }

  const {distance, handlers} = useSidewaysDrag({
    sensitivity,
    disabled,
    onTouch: opening && (() => setOpening(undefined)),
    onEnd: (moved) => moved !== 0 && open(moved < 0 ? 'right' : 'left'),
    scroll: props.scroll,
  });

  const rightWidth = opening?.confirm ? btnWidth * CONFIRM_WIDENING : btnWidth;
  const showsBoth = left && opening?.side === 'all';
  const restingX = opening?.side === 'left' ? btnWidth : -rightWidth - (showsBoth ? btnWidth : 0);
  const offsetX = distance ?? (opening ? restingX : 0);
  const shift = offsetX !== 0 && {transform: [{translateX: offsetX}]};
  // The right button slides over the content: pushed out to the left, a short name would leave the row blank.
  const contentShift = offsetX > 0 && shift;

  const rightTitle = isCurrency ? 'page.Wallet_Currency_Set' : 'page.Common_Delete';
  const transferButton = left && offsetX !== 0 && (
    <SwipeButton type="transfer" theme={theme} title={t('page.Transfer')} btnWidth={btnWidth} onPress={pressLeft} />
  );

  return (
    <View style={[styles.row, props.style]}>
      <View {...handlers} style={[styles.content, !disabled && BROWSER_DRAG, contentShift]}>
        {props.children}
        {/* Keeps a browser from taking the drag, or the touch that closes the row, for a click on the content. */}
        {(opening || distance !== undefined) && <View style={StyleSheet.absoluteFill} />}
        {!disabled && (
          <SwipeHandle ref={handle} theme={theme} isOpen={!!opening} onPress={opening ? close : () => open('all')} />
        )}
      </View>
      {offsetX > 0 && <View style={[styles.buttons, {left: -btnWidth}, shift]}>{transferButton}</View>}
      {offsetX < 0 && (
        <View style={[styles.buttons, {left: '100%'}, shift]}>
          {showsBoth && transferButton}
          <SwipeButton
            type={isCurrency ? 'currency' : 'delete'}
            theme={theme}
            title={t(opening?.confirm ? 'page.Common_Delete_Confirm' : rightTitle)}
            btnWidth={rightWidth}
            onPress={pressRight}
          />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {height: 50, overflow: 'hidden'},
  content: {flex: 1},
  buttons: {position: 'absolute', top: 0, bottom: 0, flexDirection: 'row'},
});
