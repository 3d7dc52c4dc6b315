import type {FlashListRef} from '@shopify/flash-list';
import {useRef, type ReactElement} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {EmptyList} from '@/components/lists/EmptyList';
import {GroupedListView, type RenderRow} from '@/components/lists/GroupedListView';
import {ListFooter} from '@/components/lists/ListFooter';
import {ListRefresh} from '@/components/lists/ListRefresh';
import {RetryList} from '@/components/lists/RetryList';
import type {ThemeKey} from '@/core/look/palettes';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import type {Numbered, RecordSource} from './recordPaging';
import {useRecordPages} from './useRecordPages';

export const RECORD_PAGE_SIZE = 25;

type CachedRecordListProps<Sent, Row> = {
  /** Where the rows live in the list slice. Two lists that are mounted at once need different ids. */
  id: string;
  theme: ThemeKey;
  /** Without it nothing is requested, and the list is empty. */
  source: RecordSource<Sent, Row> | undefined;
  renderItem: RenderRow<Row>;
  /** Drawn over the list when more than a page of records has come since the last visit. */
  renderMoreNew?: (reload: () => void) => ReactElement;
  /** The text of the empty view. */
  tipsNone?: string;
  /** The text below the last page. */
  tipsMore?: string;
  contentStyle?: StyleProp<ViewStyle>;
};

const keyOf = ({Id}: Numbered, index: number) => `${Id}-${index}`;

/** A list of records that is read from the phone's cache. The server is asked only for what that cannot have. */
export function CachedRecordList<Sent, Row extends Numbered>({
  id,
  theme,
  source,
  ...props
}: CachedRecordListProps<Sent, Row>) {
  const list = useRef<FlashListRef<Row>>(null);
  const pages = useRecordPages(id, source, RECORD_PAGE_SIZE, () =>
    list.current?.scrollToOffset({offset: 0, animated: false}),
  );

  return (
    <View style={styles.list}>
      <AccountWatcher hasFailed={pages.hasFailed && !pages.hasLoad} onChange={pages.followAccount} />
      {pages.isEmpty ? (
        <EmptyList theme={theme} tipsNone={props.tipsNone} />
      ) : pages.offersRetry ? (
        <RetryList theme={theme} onRetry={pages.reload} />
      ) : (
        <GroupedListView
          ref={list}
          data={pages.rows}
          renderItem={props.renderItem}
          keyExtractor={keyOf}
          ListFooterComponent={<ListFooter bottom={pages.bottom} tipsMore={props.tipsMore} />}
          refreshControl={<ListRefresh theme={theme} refreshing={pages.isRefreshing} onRefresh={pages.refresh} />}
          contentContainerStyle={props.contentStyle}
          onEndReached={pages.loadMore}
          onEndReachedThreshold={0.1}
        />
      )}
      {pages.hasMoreNew && props.renderMoreNew?.(pages.reload)}
    </View>
  );
}

const styles = StyleSheet.create({list: {flex: 1}});
