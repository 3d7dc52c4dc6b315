import {memo, useDeferredValue, useImperativeHandle, useMemo, useRef, useState, type ReactNode, type Ref} from 'react';
import {StyleSheet, useWindowDimensions, View, type ScrollViewInstance, type ScrollViewProps} from 'react-native';
import {OrderedView} from '@/platform/views/OrderedView';
import {ListScroller} from './ListScroller';
import {mostRowsIn, slotsFrom, type Placed} from './rowWindow';

export type FixedRowsHandle = {scrollTo: (y: number) => void};

type RowsProps = {
  ref?: Ref<FixedRowsHandle>;
  rows: readonly Placed[];
  renderRow: (index: number) => ReactNode;
};

type FixedRowsProps = RowsProps &
  Pick<ScrollViewProps, 'scrollEnabled' | 'refreshControl' | 'bounces'> & {
    /** Free space below the last row. */
    footerHeight: number;
    /** Fills the list when there are no rows. */
    empty: ReactNode;
    /** Hears how far the list is scrolled. */
    onOffset?: (y: number) => void;
  };

/** How far beyond each edge rows are kept ready. */
const MARGIN = 500;
/** The rows follow the scrolling in steps of this length. */
const STEP = 55;

/** A long list whose heights are known. It measures nothing, and a step of scrolling draws the new row and no more. */
export function FixedRows({ref, rows, renderRow, footerHeight, empty, onOffset, ...scrolling}: FixedRowsProps) {
  const scroller = useRef<ScrollViewInstance>(null);
  const inSight = useRef<FixedRowsHandle>(null);
  function follow(y: number) {
    inSight.current?.scrollTo(y);
    onOffset?.(y);
  }
  useImperativeHandle(ref, () => ({
    scrollTo(y) {
      inSight.current?.scrollTo(y);
      scroller.current?.scrollTo({y, animated: false});
    },
  }));

  const last = rows[rows.length - 1];
  return (
    <ListScroller
      {...scrolling}
      ref={scroller}
      contentContainerStyle={[styles.content, {paddingBottom: footerHeight}]}
      onScroll={({nativeEvent}) => follow(nativeEvent.contentOffset.y)}
    >
      <View style={{height: last ? last.top + last.height : 0}}>
        <RowsInSight ref={inSight} rows={rows} renderRow={renderRow} />
      </View>
      {!last && empty}
    </ListScroller>
  );
}

function RowsInSight({ref, rows, renderRow}: RowsProps) {
  const [steps, setSteps] = useState(0);
  useImperativeHandle(ref, () => ({scrollTo: (y) => setSteps(Math.floor(y / STEP))}), []);
  const {height} = useWindowDimensions();
  // A list that has just got its rows shows those in sight first, and draws the rest after that.
  const isShown = useDeferredValue(rows.length > 0, false);
  const margin = isShown || steps > 0 ? MARGIN : 0;
  const count = useMemo(() => mostRowsIn(rows, height + 2 * margin), [rows, height, margin]);
  return slotsFrom(rows, steps * STEP - margin, count).map((index, slot) => (
    <Slot key={slot} index={index} rows={rows} renderRow={renderRow} />
  ));
}

const Slot = memo(function Slot({index, rows, renderRow}: RowsProps & {index: number}) {
  const row = rows[index];
  return (
    <OrderedView index={index} style={[styles.slot, {top: row?.top, height: row?.height}]}>
      {renderRow(index)}
    </OrderedView>
  );
});

const styles = StyleSheet.create({
  content: {flexGrow: 1},
  slot: {position: 'absolute', left: 0, right: 0},
});
