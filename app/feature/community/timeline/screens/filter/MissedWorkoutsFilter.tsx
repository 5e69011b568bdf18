import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { timelineSetUserSettings } from '@/feature/community/timeline/actions';
import { FilterChoice } from '@/feature/community/timeline/components/FilterChoice';
import { useSavedChoice } from '@/feature/community/timeline/components/useSavedChoice';
import { workouts } from '@/feature/community/timeline/filterChoices';

/** Selects whether missed workouts are shown. */
export const MissedWorkoutsFilter = () => {
  const dispatch = useDispatch();
  const stored = useAppSelector((state) => User.settings(state, true).timeline?.showMissWorkout ?? false);
  const [showMissWorkout, setShown] = useSavedChoice(stored, (chosen) =>
    dispatch(timelineSetUserSettings({ showMissWorkout: chosen })),
  );
  return (
    <FilterChoice
      choices={Object.values(workouts)}
      chosen={showMissWorkout}
      onChoose={setShown}
      title="Filter by missed workouts"
    />
  );
};
