import { useCallback, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { appState } from '@/platform/appState/appState';

/**
 * Loads a client's programs when the screen around it comes into view, once a day: each day another phase may be on, and
 * the app may stay open for weeks. More often it would take back the trainer's choice of a phase.
 */
export const useDailyRefresh = (userID: number) => {
  const dispatch = useDispatch();
  const loaded = useRef('');
  useFocusEffect(
    useCallback(() => {
      const refresh = () => {
        const wanted = `${userID} ${getAPIFormattedDate()}`;
        if (loaded.current !== wanted) dispatch(refreshProgramsAndPhases());
        loaded.current = wanted;
      };
      refresh();
      return appState.listen((state) => {
        if (state === 'active') refresh();
      });
    }, [dispatch, userID]),
  );
};
