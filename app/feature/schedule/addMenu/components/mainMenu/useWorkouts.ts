import { getPlanDataStatusFromState, getUserProgramsFromState } from '@/common/programs/selectors';
import { DurationType, type TrainingPlanPhase } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { menuDates } from '@/feature/schedule/addMenu/selectors';

/**
 * Tells whether a day is within a phase of a training program. A missing start or end date means that there is no limit on that
 * side.
 */
const holds = ({ startDate, endDate }: TrainingPlanPhase, day: string) =>
  (!startDate || startDate <= day) && (!endDate || day <= endDate);

/** Returns the programs of the selected user. */
export const useGetUserPrograms = () => useAppSelector((state) => getUserProgramsFromState(state, User.id(state)));

/** Returns the phase of the training program to which the first selected day belongs. */
export const useGetPhaseByDate = (userProgramID: number | null) => {
  const [day = ''] = useAppSelector(menuDates);
  const phase = useAppSelector((state) =>
    getPlanDataStatusFromState(state, User.id(state), userProgramID).data?.find((one) => holds(one, day)),
  );
  if (!phase) return;
  const phaseName = phase.name === DurationType.OnDemand ? strings.addMenu.onDemand : phase.name;
  return { selectedPhaseID: phase.id, phaseName };
};

/** Returns the loaded workouts of a phase, with their loading status. */
export const useGetWorkoutPlan = (planID?: number) =>
  useAppSelector(({ planWorkouts }) => (planID === undefined ? undefined : planWorkouts.byId[planID]));
