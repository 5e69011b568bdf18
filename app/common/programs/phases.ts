import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { PlanType, type ProgramPhaseList, type TrainingPlanPhase } from '@/common/programs/types';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';

type Phases = readonly TrainingPlanPhase[];
type DatedPhase = TrainingPlanPhase & { startDate: string; endDate: string };

/** True for a phase with training, false for a break. */
const isForTraining = ({ planType }: TrainingPlanPhase) => planType !== PlanType.TimeOff;
/** True for a training phase with valid dates. */
const isDated = (phase: TrainingPlanPhase): phase is DatedPhase => {
  const { startDate, endDate } = phase;
  return isForTraining(phase) && Boolean(startDate && endDate && startDate <= endDate);
};

/**
 * The first and the last day of the current phase. A phase ends when its `endDate` begins (at midnight), so on the last
 * day there is no current phase.
 */
export const currentPhaseDateRange = (phases: Phases) => {
  const now = dayjs();
  const current = phases.filter(isDated).find((one) => !now.isBefore(one.startDate) && !now.isAfter(one.endDate));
  return current ? { startDate: current.startDate, endDate: current.endDate } : null;
};

/** The phase to show first: the current one, otherwise the next, otherwise the last that has ended. */
export const currentPlanPhaseID = (phases: Phases): number | null => {
  const today = getAPIFormattedDate();
  const dated = phases.filter(isDated);
  const phase =
    dated.find(({ startDate, endDate }) => startDate <= today && today <= endDate) ??
    dated.find(({ startDate }) => startDate > today) ??
    dated.filter(({ endDate }) => endDate < today).pop();
  return phase?.id ?? null;
};

/** The phase whose workouts are shown: the selected one, otherwise the first that isn't a break. */
export const getShownPhase = ({ data = [], selectedPlanID }: ProgramPhaseList) =>
  data.find(({ id }) => id === selectedPlanID) ?? data.find(isForTraining);

/**
 * Returns a program's phases after a reload. Keeps the selected phase if it still exists, and otherwise selects the
 * current one.
 */
export const mergeNewPlan = (
  previous: ProgramPhaseList | undefined,
  phases: TrainingPlanPhase[],
): ProgramPhaseList => ({
  data: phases,
  status: configFetchStatus(Status.Success),
  selectedPlanID: phases.some(({ id }) => id === previous?.selectedPlanID)
    ? previous?.selectedPlanID
    : (currentPlanPhaseID(phases) ?? undefined),
});

/**
 * Returns a function that finds the training phase with this `order`, which the server sends: "current", "next" or
 * "previous".
 */
const findByOrder = (order: string) => (phases: Phases) =>
  phases.find((phase) => isForTraining(phase) && phase.order?.toLowerCase() === order);
export const getCurrentPlan = findByOrder('current');
export const getNextPlan = findByOrder('next');
export const getPreviousPlan = findByOrder('previous');

export const getPlanId = (phases: Phases) =>
  (getCurrentPlan(phases) ?? getNextPlan(phases) ?? getPreviousPlan(phases))?.id ?? null;

/**
 * Returns the id of the phase to select after the phase with `deletedID` has been deleted: the current one, otherwise
 * the next, otherwise the previous.
 */
export const getNextPlanBut = (phases: Phases, deletedID: number) =>
  getPlanId(phases.filter(({ id }) => id !== deletedID));

/** Returns the id of the selected phase, or `undefined` if that phase is a break. */
export const checkPlan = (phases: Phases, selectedID?: number | null) =>
  phases.find((phase) => phase.id === selectedID && isForTraining(phase))?.id;

export const checkIfPlanIsCurrent = (planID: number, phases: Phases) => getCurrentPlan(phases)?.id === planID;

type PlanChoice = { selectedPlanId?: number | null; isSelectedPlanCurrent?: boolean };
type LoadedPlans = { data: { plans?: TrainingPlanPhase[] }; userId: number; isTrainer: boolean };

/** The phase to select after loading. This is the current phase, except when a trainer has selected another one. */
export const getSelectedPlanId = (
  choices: Readonly<Record<number, PlanChoice | undefined>>,
  { data: { plans = [] }, userId, isTrainer }: LoadedPlans,
) => {
  const { selectedPlanId = null, isSelectedPlanCurrent = false } = choices[userId] ?? {};
  return !plans.length || (isTrainer && !isSelectedPlanCurrent) ? selectedPlanId : getPlanId(plans);
};
