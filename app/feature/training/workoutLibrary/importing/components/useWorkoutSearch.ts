import { useCallback, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { strings } from '@/core/strings/strings';
import { clearSearchMasterWorkoutList, searchMasterWorkout } from '@/feature/training/workoutLibrary/importing/actions';

/**
 * Searches both libraries while the trainer types. Searches again when the screen comes back to the front, because all screens
 * store their results in the same place.
 */
export const useWorkoutSearch = () => {
  const dispatch = useDispatch();
  const [phrase, setPhrase] = useState('');
  const search = (text: string) => {
    const workoutName = text.trim();
    dispatch(workoutName ? searchMasterWorkout({ workoutName }) : clearSearchMasterWorkoutList());
  };
  const searchAgain = useEffectEvent(() => search(phrase));
  useFocusEffect(useCallback(() => searchAgain(), []));
  const onSearch = (text: string) => {
    setPhrase(text);
    search(text);
  };
  return { phrase, onSearch, placeholder: strings.videoWorkout.import.search };
};
