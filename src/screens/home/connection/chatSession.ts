import type {AppDispatch, RootState} from '@/core/store/state';

export type StoreAccess = {dispatch: AppDispatch; getState: () => RootState};

/** The store, for as long as one user's chat runs. Whatever has waited asks `isOver` before it touches anything. */
export type ChatSession = StoreAccess & {isOver: () => boolean};
