import { useCallback, useEffectEvent, useState } from 'react';
import { useStore } from 'react-redux';
import { noteAsked } from '@/common/navigation/loadOpenAnew';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { appState } from '@/platform/appState/appState';

/**
 * Loads what a screen or tab shows of a user or an item whenever it comes into view: when it opens, when its user comes back to it
 * from another one, whose data may have taken the place of this one's in the store, and with the whole app, which may have been
 * away for days. Where `isHeld` says so it is there already. Until it `hasAsked`, an empty list means nothing.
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: each item has its own
  const follow = useCallback(() => {
    loadMissing();
    return appState.listen((state) => {
      if (state === 'active') loadMissing();
    });
  }, [load]);
  useFocusEffect(follow);
  return { load, hasAsked: askedFor === id };
};
