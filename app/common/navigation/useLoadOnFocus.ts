import { useCallback, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { Action } from '@/core/store/action';
import { appState } from '@/platform/appState/appState';

/**
 * Loads a user's list whenever the screen around it comes into view, also with the whole app, which may have been away for
 * days. Until it has asked for the first time, an empty list means nothing.
 */
export const useLoadOnFocus = (create: (userID: number) => Action, userID: number) => {
  const dispatch = useDispatch();
  const [askedFor, setAskedFor] = useState<number>();
  const load = useCallback(() => {
    dispatch(create(userID));
    setAskedFor(userID);
  }, [create, dispatch, userID]);
  useFocusEffect(
    useCallback(() => {
      load();
      return appState.listen((state) => {
        if (state === 'active') load();
      });
    }, [load]),
  );
  return { load, hasAsked: askedFor === userID };
};
