import {EmptyList} from '@/components/lists/EmptyList';
import {ListFooter} from '@/components/lists/ListFooter';
import {FOOTER} from '@/components/lists/pageState';
import {RefreshHead} from '@/components/lists/RefreshHead';
import {Sheet, Specimen, type PageProps} from '../Specimen';

/** What a list shows only for a moment, or only with the right answer of a server. */
export function ListStatesPage({theme}: PageProps) {
  return (
    <Sheet>
      <Specimen title="Refreshing">
        <RefreshHead />
      </Specimen>
      <Specimen title="Loading more, and at the end">
        <ListFooter bottom={FOOTER.loadingMore} />
        <ListFooter bottom={FOOTER.noMore} />
      </Specimen>
      <Specimen title="Empty">
        <EmptyList theme={theme} />
      </Specimen>
    </Sheet>
  );
}
