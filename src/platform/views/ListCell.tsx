import type {FlashListProps} from '@shopify/flash-list';

/** What a list that measures its rows wraps round each. Phones need nothing but the list's own. */
export const ListCell: FlashListProps<unknown>['CellRendererComponent'] = undefined;
