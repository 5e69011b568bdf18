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
 * Loads the client's programs once a day when the screen opens, or when the user returns to the app: the current phase can
 * change each day, and the app may stay open for weeks. Loads them each time if the client has no programs or if the last load
 * has failed.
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
    // biome-ignore lint/correctness/useExhaustiveDependencies: loads the programs when another client is selected.
    useCallback(() => {
      refresh();
      return appState.listen((state) => {
        if (state === 'active') refresh();
      });
    }, [userID]),
  );
};
