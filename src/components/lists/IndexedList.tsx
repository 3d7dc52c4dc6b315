import type {FlashListRef} from '@shopify/flash-list';
import {useImperativeHandle, useMemo, useRef, useState, type ReactNode, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import {IMAGES} from '../../core/look/images';
import {THEME_PALETTES, type ThemeKey} from '../../core/look/palettes';
import {StyleConstants} from '../../core/look/styleConstants';
import {Text} from '../../core/look/Text';
import {t} from '../../i18n';
import {EmptyView} from '../rows/EmptyView';
import {GroupedListView} from './GroupedListView';
import {LetterColumn, type LetterColumnProps} from './LetterColumn';
import {ListRefresh} from './ListRefresh';
import {RefreshHead} from './RefreshHead';

type Sections<Item> = readonly {header: string; items: readonly Item[]}[];

export type IndexedListHandle = {
  /** Takes the refresh header away again. */
  endRefresh: () => void;
};

export type IndexedListProps<Item> = Pick<LetterColumnProps, 'height' | 'topHeight'> & {
  ref?: Ref<IndexedListHandle>;
  theme: ThemeKey;
  data: Sections<Item>;
  /** One letter for each section, in the same order. */
  letterArr?: readonly string[];
  /** Draws a row, 55 high. */
  renderItem: (
    item: Item,
    index: number,
    section: {title: string},
    sectionId: number,
    rowId: number,
    rowCount: number,
  ) => ReactNode;
  /** Stands above the list and does not scroll. */
  renderHeader?: ReactNode;
  scrollEnabled?: boolean;
  /** Offers pull to refresh. The refresh header stays until `endRefresh` is called. */
  onRefresh?: () => void;
};

type Line<Item> = {title: string; sectionId: number} & (
  {kind: 'header'} | {kind: 'row'; item: Item; rowId: number; rowCount: number}
);

function linesOf<Item>(sections: Sections<Item>): Line<Item>[] {
  return sections.flatMap(({header: title, items}, sectionId): Line<Item>[] => [
    {kind: 'header', title, sectionId},
    ...items.map((item, rowId): Line<Item> => ({kind: 'row', title, sectionId, item, rowId, rowCount: items.length})),
  ]);
}

const kindOf = ({kind}: Line<unknown>) => kind;
const keyOf = (line: Line<unknown>) => `${line.sectionId}-${line.kind === 'row' ? line.rowId : 'header'}`;

/** A long list in letter sections, with the letters to tap at its right edge. It fills its parent. */
export function IndexedList<Item>({
  ref,
  theme,
  data,
  letterArr,
  renderItem,
  onRefresh,
  ...props
}: IndexedListProps<Item>) {
  const palette = THEME_PALETTES[theme];
  const list = useRef<FlashListRef<Line<Item>>>(null);
  const lines = useMemo(() => linesOf(data), [data]);
  const [isRefreshing, setRefreshing] = useState(false);
  useImperativeHandle(ref, () => ({endRefresh: () => setRefreshing(false)}), []);

  function refresh() {
    if (isRefreshing) return;
    setRefreshing(true);
    onRefresh?.();
  }

  function showSection(sectionId: number) {
    const index = lines.findIndex((line) => line.sectionId === sectionId);
    if (index >= 0) void list.current?.scrollToIndex({index, animated: false});
  }

  const renderLine = ({item: line}: {item: Line<Item>}) =>
    line.kind === 'row' ? (
      <View style={styles.row}>
        {renderItem(line.item, line.rowId, {title: line.title}, line.sectionId, line.rowId, line.rowCount)}
      </View>
    ) : (
      <View style={[styles.header, {backgroundColor: palette.bgColor}]}>
        <Text role="heading" style={[styles.title, {color: palette.txtGrayColor}]}>
          {line.title}
        </Text>
      </View>
    );

  // The control only notices the pull: the phones' own cannot hold a header of ours while the refresh runs.
  const refreshControl = onRefresh && (
    <ListRefresh
      theme={theme}
      refreshing={false}
      head={isRefreshing ? <View /> : <RefreshHead />}
      onRefresh={refresh}
    />
  );

  return (
    <View style={[styles.page, {backgroundColor: palette.bgColor_01}]}>
      {props.renderHeader}
      {!!letterArr?.length && (
        <LetterColumn
          theme={theme}
          letters={letterArr}
          height={props.height}
          topHeight={props.topHeight}
          onPress={showSection}
        />
      )}
      {isRefreshing && <RefreshHead />}
      <GroupedListView
        ref={list}
        data={lines}
        renderItem={renderLine}
        keyExtractor={keyOf}
        getItemType={kindOf}
        scrollEnabled={props.scrollEnabled}
        refreshControl={refreshControl}
        contentContainerStyle={lines.length ? undefined : styles.emptyPage}
        ListFooterComponent={<View style={styles.footer} />}
        ListEmptyComponent={
          <EmptyView
            theme={theme}
            icon={IMAGES.vq_empty}
            content={t('page.List_NO_DATA')}
            contentStyle={styles.emptyText}
          />
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  header: {height: 32, justifyContent: 'center', paddingHorizontal: StyleConstants.designSpace},
  title: {fontSize: StyleConstants.textSmaller},
  row: {height: 55},
  footer: {height: 90},
  emptyPage: {flexGrow: 1},
  emptyText: {marginTop: 40},
});
