import { useLayoutEffect } from 'react';
import { useDispatch } from 'react-redux';
import type { Action } from '@/core/store/action';

/** Loads a list when its screen opens, and gives up what was searched for when it closes. Both are action creators. */
export const useMealList = (fetch: () => Action, clearSearch: () => Action) => {
  const dispatch = useDispatch();
  // Before anything is drawn, so that nobody reads that there is nothing.
  useLayoutEffect(() => {
    dispatch(fetch());
    return () => {
      dispatch(clearSearch());
    };
  }, [dispatch, fetch, clearSearch]);
};
