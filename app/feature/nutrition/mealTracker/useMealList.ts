import { useLayoutEffect } from 'react';
import { useDispatch } from 'react-redux';
import type { Action } from '@/core/store/action';

/**
 * Loads a list of meals when its screen opens, and clears the search term when the screen closes. Pass action creators that
 * stay the same between renders.
 */
export const useMealList = (fetch: () => Action, clearSearch: () => Action) => {
  const dispatch = useDispatch();
  // `useLayoutEffect` sets the loading state before the first render is visible, so that no empty screen appears.
  useLayoutEffect(() => {
    dispatch(fetch());
    return () => {
      dispatch(clearSearch());
    };
  }, [dispatch, fetch, clearSearch]);
};
