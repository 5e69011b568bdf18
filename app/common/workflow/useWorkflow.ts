import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { ScreenContext } from '@/common/navigation/unsaved';
import { finishSpecificWorkflow, updateWorkflowState, workflowLeft } from '@/common/workflow/actions';
import { isKept, takeRefused } from '@/common/workflow/saving';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { whenClosed } from '@/common/workflow/whenClosed';
import { noteForm } from '@/core/recovery/drawing';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';

/**
 * What a user is entering for one of a feature's items, and how to change it. It is kept until the screen is left, also
 * when the app is killed, and until it is saved where it is on its way to the server by then. It belongs to the item that the
 * screen was opened for last: what was begun for the one before waits for its next opening. The third value is the key by which
 * `useSaving` and `useUnsaved` know the entries.
 */
export const useWorkflow = <Held extends object>(feature: string, id: string, nothing: Held) => {
  const { dispatch, getState } = useStore<RootState>();
  // While the screen closes, or is covered, somebody else may be in view. Only another opening is for another item.
  const route = useContext(NavigationRouteContext);
  const params = route?.params;
  const [opened, setOpened] = useState({ id, params });
  if (opened.params !== params) setOpened({ id, params });
  const key = `${feature}_${opened.id}`;
  noteForm(key, useContext(ScreenContext));
  const navigation = useContext(NavigationContext);
  const stored: Held = useAppSelector((state) => workflowStateSelectors.state(state, key)) ?? nothing;
  /** What it shows while its screen slides away. The entries are those of the next one by then. */
  const last = useRef<Held>(undefined);
  const held = last.current ?? stored;

  const begin = useEffectEvent((name: string) => {
    takeRefused(name);
    dispatch(workflowLeft(name, false));
    return whenClosed((isSlidingAway) => end(name, isSlidingAway), navigation);
  });
  const end = useEffectEvent((name: string, isSlidingAway: boolean) => {
    if (isSlidingAway) last.current = held;
    if (isKept(name)) dispatch(workflowLeft(name, true));
    else if (name === key) dispatch(finishSpecificWorkflow(name));
  });
  useEffect(() => begin(key), [key]);
  useWorkflowRoute(`${feature}_route_${opened.id}`);

  const hold = useCallback(
    (next: Partial<Held> | ((last: Held) => Partial<Held>)) => {
      // Of a closed form only what is on its way, or was refused, is kept still.
      if (last.current && !isKept(key)) return;
      const known: Held = workflowStateSelectors.state(getState(), key) ?? nothing;
      dispatch(updateWorkflowState({ ...known, ...(typeof next === 'function' ? next(known) : next) }, key));
    },
    [dispatch, getState, key, nothing],
  );
  /** What is kept by now, if anything. What changes or ends it may come before the next tap, and be drawn after that. */
  const readHeld = (): Held | undefined => workflowStateSelectors.state(getState(), key);
  return [held, hold, key, readHeld] as const;
};
