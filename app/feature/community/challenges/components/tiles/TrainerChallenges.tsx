import { useCallback } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { getListChallengeAction } from '@/feature/community/challenges/actions';
import { MyChallenges } from '@/feature/community/challenges/components/tiles/MyChallenges';

/** The challenges on a trainer's home screen. Loads them, because nothing else on that screen does. */
export const TrainerChallenges = () => {
  const dispatch = useDispatch();
  useFocusEffect(useCallback(() => void dispatch(getListChallengeAction('mine')), [dispatch]));
  return <MyChallenges />;
};
