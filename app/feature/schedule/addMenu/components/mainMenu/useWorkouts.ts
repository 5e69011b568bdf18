import { getPlanDataStatusFromState, getUserProgramsFromState } from '@/common/programs/selectors';
import { DurationType, type TrainingPlanPhase } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { menuDates } from '@/feature/schedule/addMenu/selectors';

/** A phase without dates always holds; one with a single date begins or ends there. */
const holds = ({ startDate, endDate }: TrainingPlanPhase, day: string) =>
  (!startDate || startDate <= day) && (!endDate || day <= endDate);

/** The programs of the user whose calendar is shown. */
export const useGetUserPrograms = () => useAppSelector((state) => getUserProgramsFromState(state, User.id(state)));

/** The phase of a program that the first chosen day lies in. */
export const useGetPhaseByDate = (userProgramID: number | null) => {
  const [day = ''] = useAppSelector(menuDates);
  const phase = useAppSelector((state) =>
    getPlanDataStatusFromState(state, User.id(state), userProgramID).data?.find((one) => holds(one, day)),
  );
  if (!phase) return;
  const phaseName = phase.name === DurationType.OnDemand ? strings.addMenu.onDemand : phase.name;
  return { selectedPhaseID: phase.id, phaseName };
};

/** What is loaded of a phase's workouts. */
export const useGetWorkoutPlan = (planID?: number) =>
  useAppSelector(({ planWorkouts }) => (planID === undefined ? undefined : planWorkouts.byId[planID]));
