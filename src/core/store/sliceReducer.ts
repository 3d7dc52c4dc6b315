import {createReducer, type Action, type Draft, type Reducer} from '@reduxjs/toolkit';
import type {ActionOf, ActionType, AppAction} from './actions';

/** A handler changes its draft or returns the new state, never both. */
type SliceHandlers<State> = {
  [Type in ActionType]?: (state: Draft<State>, action: ActionOf<Type>) => State | Draft<State> | void;
};

export function sliceReducer<State extends object>(
  initial: State,
  handlers: NoInfer<SliceHandlers<State>>,
): Reducer<State, Action> {
  const isHandled = (action: Action): action is AppAction => action.type in handlers;
  const handle = <Type extends ActionType>(state: Draft<State>, action: ActionOf<Type> & {type: Type}) =>
    handlers[action.type]?.(state, action);
  return createReducer<State>(initial, (builder) => builder.addMatcher(isHandled, handle));
}
