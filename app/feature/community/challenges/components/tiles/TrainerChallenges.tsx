import { useCallback } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import type { RootState } from '@/core/store/state';
import { getListChallengeAction } from '@/feature/community/challenges/actions';
import { MyChallenges } from '@/feature/community/challenges/components/tiles/MyChallenges';

/** On a trainer's home, which has nobody else who loads them. */
export const TrainerChallenges = () => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  useFocusEffect(
    useCallback(() => {
      // Nobody wants to read at each return to their home that they are offline.
      if (getConnectivityInfo(getState())) dispatch(getListChallengeAction('mine'));
    }, [dispatch, getState]),
  );
  return <MyChallenges />;
};
