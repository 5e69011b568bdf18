import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { PlanType, type ProgramPhaseList, type TrainingPlanPhase } from '@/common/programs/types';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';

type Phases = readonly TrainingPlanPhase[];
type DatedPhase = TrainingPlanPhase & { startDate: string; endDate: string };

/** A break is never the phase to train in. */
const isForTraining = ({ planType }: TrainingPlanPhase) => planType !== PlanType.TimeOff;
/** A phase without dates is never over nor yet to come, and one that ends before it begins is a mistake. */
const isDated = (phase: TrainingPlanPhase): phase is DatedPhase => {
  const { startDate, endDate } = phase;
  return isForTraining(phase) && Boolean(startDate && endDate && startDate <= endDate);
};

/** The first and the last day of the phase that the client is in. Its last day counts no more once it has begun. */
export const currentPhaseDateRange = (phases: Phases) => {
  const now = dayjs();
  const current = phases.filter(isDated).find((one) => !now.isBefore(one.startDate) && !now.isAfter(one.endDate));
  return current ? { startDate: current.startDate, endDate: current.endDate } : null;
};

/** The phase to show first: the current one, else the next, else the last that is over. */
export const currentPlanPhaseID = (phases: Phases): number | null => {
  const today = getAPIFormattedDate();
  const dated = phases.filter(isDated);
  const phase =
    dated.find(({ startDate, endDate }) => startDate <= today && today <= endDate) ??
    dated.find(({ startDate }) => startDate > today) ??
    dated.filter(({ endDate }) => endDate < today).pop();
  return phase?.id ?? null;
};

/** The phase whose workouts are shown: the chosen one. Phases without dates are never chosen by themselves. */
export const getShownPhase = ({ data = [], selectedPlanID }: ProgramPhaseList) =>
  data.find(({ id }) => id === selectedPlanID) ?? data.find(isForTraining);

/** The newly loaded phases. The choice of one outlasts the load as long as that phase is there. */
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

// Picks by what the server says of a phase's place

const findByOrder = (order: string) => (phases: Phases) =>
  phases.find((phase) => isForTraining(phase) && phase.order?.toLowerCase() === order);
export const getCurrentPlan = findByOrder('current');
export const getNextPlan = findByOrder('next');
export const getPreviousPlan = findByOrder('previous');

export const getPlanId = (phases: Phases) =>
  (getCurrentPlan(phases) ?? getNextPlan(phases) ?? getPreviousPlan(phases))?.id ?? null;

/** The phase to go on with when one is deleted. */
export const getNextPlanBut = (phases: Phases, deletedID: number) =>
  getPlanId(phases.filter(({ id }) => id !== deletedID));

/** The chosen phase, as long as it can be trained in. */
export const checkPlan = (phases: Phases, selectedID?: number | null) =>
  phases.find((phase) => phase.id === selectedID && isForTraining(phase))?.id;

export const checkIfPlanIsCurrent = (planID: number, phases: Phases) => getCurrentPlan(phases)?.id === planID;

type PlanChoice = { selectedPlanId?: number | null; isSelectedPlanCurrent?: boolean };
type LoadedPlans = { data: { plans?: TrainingPlanPhase[] }; userId: number; isTrainer: boolean };

/** The choice after a load. It moves on with time, unless a trainer looks at another phase than the current one. */
export const getSelectedPlanId = (
  choices: Readonly<Record<number, PlanChoice | undefined>>,
  { data: { plans = [] }, userId, isTrainer }: LoadedPlans,
) => {
  const { selectedPlanId = null, isSelectedPlanCurrent = false } = choices[userId] ?? {};
  return !plans.length || (isTrainer && !isSelectedPlanCurrent) ? selectedPlanId : getPlanId(plans);
};
