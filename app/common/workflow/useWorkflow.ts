import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useCallback, useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { ScreenContext } from '@/common/navigation/unsaved';
import { finishSpecificWorkflow, updateWorkflowState, workflowLeft } from '@/common/workflow/actions';
import { isKept, releaseEntries } from '@/common/workflow/saving';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { whenClosed } from '@/common/workflow/whenClosed';
import { noteForm } from '@/core/recovery/drawing';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';

/**
 * Keeps what the user enters for one item, also if the app is killed. Returns the entries, a function that changes
 * them, their key for `useSaving` and `useUnsaved`, and a function that reads the latest entries. The entries are
 * deleted when the user leaves the screen or, if they are being saved then, after the save. If the open screen switches
 * to another item, the entries are kept until the first item is opened again.
 */
export const useWorkflow = <Held extends object>(feature: string, id: string, nothing: Held) => {
  const { dispatch, getState } = useStore<RootState>();
  // While the screen is closing or behind another one, another client may be selected, which changes `id`. So the
  // screen only shows another item if its params have changed, too.
  const route = useContext(NavigationRouteContext);
  const params = route?.params;
  const [opened, setOpened] = useState({ id, params });
  if (opened.params !== params) setOpened({ id, params });
  const key = `${feature}_${opened.id}`;
  noteForm(key, useContext(ScreenContext));
  const navigation = useContext(NavigationContext);
  const stored: Held = useAppSelector((state) => workflowStateSelectors.state(state, key)) ?? nothing;
  /** The entries to show during the closing transition. The store may already contain those of the next screen. */
  const last = useRef<Held>(undefined);
  const held = last.current ?? stored;

  const begin = useEffectEvent((name: string) => {
    releaseEntries(name);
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
      // After the form has closed, ignore changes, except to entries that are being saved or whose save has failed.
      if (last.current && !isKept(key)) return;
      const known: Held = workflowStateSelectors.state(getState(), key) ?? nothing;
      dispatch(updateWorkflowState({ ...known, ...(typeof next === 'function' ? next(known) : next) }, key));
    },
    [dispatch, getState, key, nothing],
  );
  /**
   * Reads the current entries from the store, or `undefined` if there are none. Handlers need this, since the store may have
   * changed after the last render.
   */
  const readHeld = (): Held | undefined => workflowStateSelectors.state(getState(), key);
  return [held, hold, key, readHeld] as const;
};
