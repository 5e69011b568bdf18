import { useCallback, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { Action } from '@/core/store/action';

/**
 * Loads a user's list whenever the screen around it comes into view. Until it has asked for the first time, an empty list
 * means nothing.
 */
export const useLoadOnFocus = (create: (userID: number) => Action, userID: number) => {
  const dispatch = useDispatch();
  const [askedFor, setAskedFor] = useState<number>();
  const load = useCallback(() => {
    dispatch(create(userID));
    setAskedFor(userID);
  }, [create, dispatch, userID]);
  useFocusEffect(load);
  return { load, hasAsked: askedFor === userID };
};
