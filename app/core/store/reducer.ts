import { type ActionReducerMapBuilder, createReducer as create } from '@reduxjs/toolkit';
import type { Reducer } from 'redux';
import { startActions } from '@/core/store/startActions';

/**
 * Like Redux Toolkit's `createReducer`, but calls `cases` only for the first action that the reducer may handle. The
 * cases use the actions of all features, and loading that code took a tenth of the app's start. Pass 'start' for a
 * reducer that handles one of the `startActions`.
 */
export const createReducer = <State>(
  initial: State | (() => State),
  cases: (on: ActionReducerMapBuilder<State>) => void,
  when?: 'start',
): Reducer<State> => {
  const first = initial instanceof Function ? initial() : initial;
  let reduce: Reducer<State> | undefined;
  return (state = first, action) => {
    // Return the initial state without loading the cases. Redux requests it with actions of its own, whose types begin
    // with "@@".
    if (!reduce && (action.type.startsWith('@@') || (!when && startActions.includes(action.type)))) return state;
    reduce ??= create(initial, cases);
    return reduce(state, action);
  };
};
