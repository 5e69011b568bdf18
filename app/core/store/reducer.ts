import { type ActionReducerMapBuilder, createReducer as create } from '@reduxjs/toolkit';
import type { Reducer } from 'redux';
import { startActions } from '@/core/store/startActions';

/**
 * Redux Toolkit's `createReducer`, but `cases` is only called for the first action that it may contain. The cases use the
 * actions of all features, and loading those took a tenth of the app's start. Pass 'start' for a reducer that handles one of
 * the `startActions`.
 */
export const createReducer = <State>(
  initial: State | (() => State),
  cases: (on: ActionReducerMapBuilder<State>) => void,
  when?: 'start',
): Reducer<State> => {
  const first = initial instanceof Function ? initial() : initial;
  let reduce: Reducer<State> | undefined;
  return (state = first, action) => {
    // Redux requests the initial state with actions of its own, whose types begin with "@@".
    if (!reduce && (action.type.startsWith('@@') || (!when && startActions.includes(action.type)))) return state;
    reduce ??= create(initial, cases);
    return reduce(state, action);
  };
};
