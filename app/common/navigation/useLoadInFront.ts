import { useCallback, useEffectEvent } from 'react';
import { useStore } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';

/**
 * For what the store keeps of one item only, such as a group's members: loads it when the screen opens, and when its user comes
 * back to it, since another item may have been open meanwhile. Where `isHeld` says so it is there already.
 */
export const useLoadInFront = <Id>(
  load: (id: Id) => Action,
  id: Id,
  isHeld: (state: RootState) => boolean = () => false,
) => {
  const { dispatch, getState } = useStore<RootState>();
  const loadMissing = useEffectEvent(() => {
    if (!isHeld(getState())) dispatch(load(id));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each item has its own
  useFocusEffect(useCallback(() => loadMissing(), [id]));
};
