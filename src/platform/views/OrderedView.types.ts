import type {Ref} from 'react';
import type {ViewInstance, ViewProps} from 'react-native';

/** `index` is the view's place among its siblings as they are seen. */
export type OrderedViewProps = ViewProps & {ref?: Ref<ViewInstance>; index: number};
