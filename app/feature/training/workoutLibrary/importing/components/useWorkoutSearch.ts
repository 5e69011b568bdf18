import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { clearSearchMasterWorkoutList, searchMasterWorkout } from '@/feature/training/workoutLibrary/importing/actions';

/** Searches both libraries as the trainer types, and forgets what was found when the screen closes. */
export const useWorkoutSearch = () => {
  const dispatch = useDispatch();
  const [phrase, setPhrase] = useState('');
  useEffect(() => () => void dispatch(clearSearchMasterWorkoutList()), [dispatch]);
  const onSearch = (text: string) => {
    setPhrase(text);
    const workoutName = text.trim();
    dispatch(workoutName ? searchMasterWorkout({ workoutName }) : clearSearchMasterWorkoutList());
  };
  return { phrase, onSearch, placeholder: strings.videoWorkout.import.search };
};
