import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { getTabContent } from '@/feature/training/programs/content';
import { getUserProgramsData, getUserProgramsStatus } from '@/feature/training/programs/selectors';

/** Tells whether the plan tab shows only a message. Trainers always see the programs, because they can add workouts to them. */
export const useShowNullScreen = () => {
  const userID = useAppSelector(User.getClientContext);
  const isTrainer = useAppSelector((state) => User.isTrainer(state));
  const programs = useAppSelector(getUserProgramsData(userID));
  const hasFailed = useAppSelector(getUserProgramsStatus(userID)) === Status.Error;
  const content = useAppSelector((state) => {
    if (programs) return getTabContent(state, userID, programs);
    return hasFailed ? 'failed' : 'loading';
  });
  const hasSections = programs !== undefined && (isTrainer || content === 'workouts');
  return { showNullScreen: !hasSections, loading: content === 'loading', failed: content === 'failed' };
};
