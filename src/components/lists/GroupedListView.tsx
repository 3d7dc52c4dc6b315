import {FlashList, type FlashListProps, type FlashListRef} from '@shopify/flash-list';
import type {ReactElement, Ref} from 'react';
import {ListCell} from '@/platform/views/ListCell';
import {ListScroller} from './ListScroller';
import {RowItemContext} from './RowItemContext';

export type RenderRow<Item> = (row: {item: Item; index: number}) => ReactElement | null;

type GroupedListViewProps<Item> = Omit<FlashListProps<Item>, 'renderItem' | 'keyExtractor'> & {
  ref?: Ref<FlashListRef<Item>>;
  renderItem: RenderRow<Item>;
  keyExtractor: (item: Item, index: number) => string;
  /** Without effect: the list draws just the rows that fill it. */
  initialNumToRender?: number;
};

// Rows that a refresh puts in at the top are to be seen, not kept above the edge.
const NO_ANCHOR = {disabled: true};

/**
 * The app's long list. It fills its parent, and draws its rows again whenever its owner is drawn.
 * A row that has scrolled away is reused for another item, so state of its own must follow `RowItemContext`.
 */
export function GroupedListView<Item>({renderItem, initialNumToRender, ...list}: GroupedListViewProps<Item>) {
  return (
    <FlashList
      maintainVisibleContentPosition={NO_ANCHOR}
      renderScrollComponent={ListScroller}
      CellRendererComponent={ListCell}
      {...list}
      renderItem={({item, index}) => (
        <RowItemContext value={list.keyExtractor(item, index)}>{renderItem({item, index})}</RowItemContext>
      )}
    />
  );
}
