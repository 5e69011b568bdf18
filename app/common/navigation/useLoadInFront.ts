import { useCallback, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { noteAsked } from '@/common/navigation/reloadEpic';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { appState } from '@/platform/appState/appState';

/**
 * Loads the data of a screen or tab each time it comes into view, also when the app returns to the foreground, because
 * another screen may have replaced the data in the store. Loads nothing if `isHeld` returns true, since the store still
 * has the data then. As long as the returned `hasAsked` is false, an empty list may only mean that nothing has been
 * loaded yet.
 */
export const useLoadInFront = <Id>(
  create: (id: Id) => Action,
  id: Id,
  isHeld: (state: RootState) => boolean = () => false,
) => {
  const { dispatch, getState } = useStore<RootState>();
  const [askedFor, setAskedFor] = useState<Id>();
  const load = useCallback(() => void dispatch(create(id)), [create, dispatch, id]);
  const loadMissing = useEffectEvent(() => {
    if (isHeld(getState())) return;
    const asked = inPlace(create(id));
    noteAsked(asked);
    dispatch(asked);
    setAskedFor(() => id);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `load` means another item, which must be loaded
  const follow = useCallback(() => {
    loadMissing();
    return appState.listen((state) => {
      if (state === 'active') loadMissing();
    });
  }, [load]);
  useFocusEffect(follow);
  return { load, hasAsked: askedFor === id };
};
