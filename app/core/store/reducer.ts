import { type ActionReducerMapBuilder, createReducer as create } from '@reduxjs/toolkit';
import type { Reducer } from 'redux';
import { startActions } from '@/core/store/startActions';

/**
 * Redux Toolkit's, whose cases are read with the first action that may be among them. They name the actions of every
 * feature, and a tenth of a start went into evaluating those. A reducer that answers to an action of the start is marked.
 */
export const createReducer = <State>(
  initial: State | (() => State),
  cases: (on: ActionReducerMapBuilder<State>) => void,
  when?: 'start',
): Reducer<State> => {
  const first = initial instanceof Function ? initial() : initial;
  let reduce: Reducer<State> | undefined;
  return (state = first, action) => {
    // Redux asks for the initial state with actions of its own, which begin like this.
    if (!reduce && (action.type.startsWith('@@') || (!when && startActions.includes(action.type)))) return state;
    reduce ??= create(initial, cases);
    return reduce(state, action);
  };
};
