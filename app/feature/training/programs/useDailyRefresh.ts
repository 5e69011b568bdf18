import { useCallback, useEffectEvent, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { appState } from '@/platform/appState/appState';

/**
 * Loads a client's programs when the screen around it comes into view, once a day: each day another phase may be on, and
 * the app may stay open for weeks. More often it would take back the trainer's choice of a phase, unless there is none: then
 * a new program shows as soon as somebody looks for it.
 */
export const useDailyRefresh = (userID: number, isEmpty: boolean) => {
  const dispatch = useDispatch();
  const loaded = useRef('');
  const refresh = useEffectEvent(() => {
    const wanted = `${userID} ${getAPIFormattedDate()}`;
    if (isEmpty || loaded.current !== wanted) dispatch(refreshProgramsAndPhases());
    loaded.current = wanted;
  });
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: another client's programs are loaded at once
    useCallback(() => {
      refresh();
      return appState.listen((state) => {
        if (state === 'active') refresh();
      });
    }, [userID]),
  );
};
