import { useCallback, useEffectEvent, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { getUserProgramsStatus } from '@/feature/training/programs/selectors';
import { appState } from '@/platform/appState/appState';

/**
 * Loads a client's programs when the screen around it comes into view, once a day: each day another phase may be on, and
 * the app may stay open for weeks. Where there is none, a new program shows as soon as somebody looks for it, and where the
 * day has begun without reception, so does its phase.
 */
export const useDailyRefresh = (userID: number, isEmpty: boolean) => {
  const dispatch = useDispatch();
  const hasFailed = useAppSelector(getUserProgramsStatus(userID)) === Status.Error;
  const loaded = useRef('');
  const refresh = useEffectEvent(() => {
    const wanted = `${userID} ${getAPIFormattedDate()}`;
    const isRepeated = loaded.current === wanted;
    if (isEmpty || hasFailed || !isRepeated) dispatch(refreshProgramsAndPhases(isRepeated));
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
