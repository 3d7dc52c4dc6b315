import type {FlashListRef} from '@shopify/flash-list';
import {useRef, useSyncExternalStore, type ComponentType, type ReactElement} from 'react';
import {StyleSheet, type ScrollViewProps, type StyleProp, type ViewStyle} from 'react-native';
import {FromDraft, type Draft} from '@/components/form/Draft';
import {EmptyList} from '@/components/lists/EmptyList';
import {GroupedListView, type RenderRow} from '@/components/lists/GroupedListView';
import {ListFooter} from '@/components/lists/ListFooter';
import {ListRefresh, type ListRefreshProps} from '@/components/lists/ListRefresh';
import {FOOTER, footerOf, isRefreshing, type PageState} from '@/components/lists/pageState';
import {RetryList} from '@/components/lists/RetryList';
import {PageScroller} from '@/components/page/PageScroller';
import type {ThemeKey} from '@/core/look/palettes';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {useAppSelector} from '@/core/store/hooks';
import {usePages, type PageSource} from './usePages';

export type PagedListProps<Row> = PageSource & {
  /** The store's theme unless given. */
  theme?: ThemeKey;
  renderItem: RenderRow<Row>;
  keyExtractor?: (row: Row, index: number) => string;
  /** Shown instead of the server's rows; nothing is requested. */
  dataSource?: readonly Row[];
  header?: ReactElement | null;
  /** The header also stands above the empty view and the offer to try again. */
  keepsHeader?: boolean;
  /** Replaces the texts about more pages. */
  footer?: ReactElement | null;
  /** Draws the separator between two rows. */
  seperatar?: ComponentType | null;
  refreshControl?: ScrollViewProps['refreshControl'];
  /** Offers pull to refresh. */
  canReload?: boolean;
  scrollEnabled?: boolean;
  initialNumToRender?: number;
  /** The text of the empty view. */
  tipsNone?: string;
  /** The text below the last page. */
  tipsMore?: string;
  emptyStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
};

const keyById = (row: object, index: number) => `${'Id' in row ? String(row.Id) : ''}-${index}`;

/** A server list that loads page by page. It fills its parent. */
export function PagedList<Row extends object>(props: PagedListProps<Row>) {
  return <ListOfOneId key={props.id} {...props} />;
}

function ListOfOneId<Row extends object>(props: PagedListProps<Row>) {
  const {dataSource, query, canReload = true, keyExtractor = keyById} = props;
  const theme = useAppSelector((state) => props.theme ?? state.theme.currentTheme);
  const list = useRef<FlashListRef<Row>>(null);
  const api = dataSource ? undefined : props.api;
  const pages = usePages<Row>({...props, api}, () => list.current?.scrollToOffset({offset: 0, animated: false}));

  const ownControl = api ? (
    <PagesRefresh theme={theme} progress={pages.progress} onRefresh={pages.reload} />
  ) : undefined;
  const refreshControl = canReload ? (props.refreshControl ?? ownControl) : undefined;

  const ownFooter = (
    <FromDraft
      of={pages.progress}
      pick={(state) => (query?.IsAngPaoDetailList ? FOOTER.none : footerOf(state, pages.total))}
    >
      {(bottom) => <ListFooter bottom={bottom} tipsMore={props.tipsMore} />}
    </FromDraft>
  );
  return (
    <>
      {(props.isOrderList || pages.offersRetry) && (
        <AccountWatcher hasFailed={pages.offersRetry} onChange={pages.followAccount} />
      )}
      {pages.offersRetry || (pages.isEmpty && !dataSource?.length) ? (
        <PageScroller refreshControl={refreshControl} contentContainerStyle={styles.empty}>
          {props.keepsHeader && props.header}
          {pages.offersRetry ? (
            <RetryList theme={theme} onRetry={pages.reload} />
          ) : (
            <EmptyList theme={theme} tipsNone={props.tipsNone} style={props.emptyStyle} />
          )}
        </PageScroller>
      ) : (
        <GroupedListView
          ref={list}
          data={dataSource ?? pages.rows}
          renderItem={props.renderItem}
          keyExtractor={keyExtractor}
          ListHeaderComponent={props.header}
          ListFooterComponent={props.footer ?? ownFooter}
          ItemSeparatorComponent={props.seperatar}
          refreshControl={refreshControl}
          scrollEnabled={props.scrollEnabled}
          contentContainerStyle={props.contentStyle}
          onEndReached={pages.loadMore}
          onEndReachedThreshold={0.1}
        />
      )}
    </>
  );
}

/** A scroll view hands its control a style and its content, so no `FromDraft` can stand in between. */
function PagesRefresh({progress, ...control}: Omit<ListRefreshProps, 'refreshing'> & {progress: Draft<PageState>}) {
  const refreshing = useSyncExternalStore(progress.listen, () => isRefreshing(progress.value));
  return <ListRefresh {...control} refreshing={refreshing} />;
}

const styles = StyleSheet.create({empty: {flexGrow: 1}});
