import type {FlashListProps} from '@shopify/flash-list';

/** What a long list wraps round each row. Phones need nothing but the list's own. */
export const ListCell: FlashListProps<unknown>['CellRendererComponent'] = undefined;
