import {useCallback, useImperativeHandle, useMemo, useRef, useState, type ReactNode, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import {EmptyView} from '@/components/rows/EmptyView';
import type {LazySection} from '@/core/database/sectionLetter';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {FixedRows, type FixedRowsHandle} from './FixedRows';
import {HideLettersContext} from './HideLettersContext';
import {LetterColumn, type LetterColumnProps} from './LetterColumn';
import {ListRefresh} from './ListRefresh';
import {RefreshHead} from './RefreshHead';
import {RowItemContext} from './RowItemContext';
import {indexAt, type Placed} from './rowWindow';

type Sections<Item> = readonly LazySection<Item>[];

export type IndexedListHandle = {
  /** Takes the refresh header away again. */
  endRefresh: () => void;
};

export type IndexedListProps<Item> = Pick<LetterColumnProps, 'height' | 'topHeight'> & {
  ref?: Ref<IndexedListHandle>;
  theme: ThemeKey;
  /** A section whose header is empty has no head. */
  data: Sections<Item>;
  /** Keeps a section's head at the top while its rows scroll. */
  stickyHeaders?: boolean;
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
  /** What a list that is not known to be empty says or shows in place of "No data". */
  empty?: ReactNode;
  /** Offers pull to refresh. The refresh header stays until `endRefresh` is called. */
  onRefresh?: () => void;
};

/** A section's head has no `rowId`. */
type Line = Placed & {title: string; sectionId: number; rowId?: number};

const HEADER_HEIGHT = 32;
const ROW_HEIGHT = 55;

function linesOf(sections: Sections<unknown>) {
  const lines: Line[] = [];
  let top = 0;
  sections.forEach(({header: title, items}, sectionId) => {
    if (title) {
      lines.push({top, height: HEADER_HEIGHT, title, sectionId});
      top += HEADER_HEIGHT;
    }
    for (let rowId = 0; rowId < items.length; rowId++) {
      lines.push({top, height: ROW_HEIGHT, title, sectionId, rowId});
      top += ROW_HEIGHT;
    }
  });
  return lines;
}

/** A long list in letter sections, with the letters to tap at its right edge. It fills its parent. */
export function IndexedList<Item>({
  ref,
  theme,
  data,
  letterArr,
  renderItem,
  onRefresh,
  empty = t('page.List_NO_DATA'),
  ...props
}: IndexedListProps<Item>) {
  const palette = THEME_PALETTES[theme];
  const list = useRef<FixedRowsHandle>(null);
  const stickyHead = useRef<FixedRowsHandle>(null);
  const lines = useMemo(() => linesOf(data), [data]);
  const [isRefreshing, setRefreshing] = useState(false);
  useImperativeHandle(ref, () => ({endRefresh: () => setRefreshing(false)}), []);
  const [openRows, setOpenRows] = useState(0);
  const hideLetters = useCallback(() => {
    setOpenRows((count) => count + 1);
    return () => setOpenRows((count) => count - 1);
  }, []);

  function refresh() {
    if (isRefreshing) return;
    setRefreshing(true);
    onRefresh?.();
  }

  function showSection(sectionId: number) {
    const header = lines.find((line) => line.sectionId === sectionId);
    if (header) list.current?.scrollTo(header.top);
  }

  function renderLine(index: number) {
    const {title = '', sectionId = 0, rowId} = lines[index] ?? {};
    if (rowId === undefined) return <SectionHead theme={theme} title={title} />;
    const items = data[sectionId]?.items ?? [];
    const item = items.at(rowId);
    if (item === undefined) return null;
    return (
      <RowItemContext value={item}>{renderItem(item, rowId, {title}, sectionId, rowId, items.length)}</RowItemContext>
    );
  }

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
      {!!letterArr?.length && !openRows && (
        <LetterColumn
          theme={theme}
          letters={letterArr}
          height={props.height}
          topHeight={props.topHeight}
          onPress={showSection}
        />
      )}
      {isRefreshing && <RefreshHead />}
      {props.stickyHeaders && <StickyHead ref={stickyHead} theme={theme} lines={lines} />}
      <HideLettersContext value={hideLetters}>
        <FixedRows
          ref={list}
          rows={lines}
          renderRow={renderLine}
          scrollEnabled={props.scrollEnabled}
          refreshControl={refreshControl}
          footerHeight={90}
          onOffset={(y) => stickyHead.current?.scrollTo(y)}
          empty={
            typeof empty === 'string' ? (
              <EmptyView theme={theme} icon={IMAGES.vq_empty} content={empty} contentStyle={styles.emptyText} />
            ) : (
              empty
            )
          }
        />
      </HideLettersContext>
    </View>
  );
}

function SectionHead({theme, title}: {theme: ThemeKey; title: string}) {
  const palette = THEME_PALETTES[theme];
  return (
    <View style={[styles.header, {backgroundColor: palette.bgColor}]}>
      <Text role="heading" style={[styles.title, {color: palette.txtGrayColor}]}>
        {title}
      </Text>
    </View>
  );
}

type StickyHeadProps = {ref: Ref<FixedRowsHandle>; theme: ThemeKey; lines: Line[]};

/** A copy of the head whose section is at the top. It lies over the list, which keeps no rows that are far away. */
function StickyHead({ref, theme, lines}: StickyHeadProps) {
  const [title, setTitle] = useState<string>();
  useImperativeHandle(ref, () => ({scrollTo: (y) => setTitle(y > 0 ? lines[indexAt(lines, y)]?.title : undefined)}));
  return (
    <View aria-hidden style={styles.anchor}>
      <View style={styles.stuck}>{!!title && <SectionHead theme={theme} title={title} />}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  header: {height: HEADER_HEIGHT, justifyContent: 'center', paddingHorizontal: StyleConstants.designSpace},
  anchor: {zIndex: 1, pointerEvents: 'none'},
  stuck: {position: 'absolute', left: 0, right: 0},
  title: {fontSize: StyleConstants.textSmaller},
  emptyText: {marginTop: 40},
});
