import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { PlanType, type ProgramPhaseList, type TrainingPlanPhase } from '@/feature/userPrograms/types';

type DatedPhase = TrainingPlanPhase & { startDate: string; endDate: string };
/** A break is never the phase to train in, and a phase without dates is never over nor yet to come. */
const isDated = (phase: TrainingPlanPhase): phase is DatedPhase =>
  phase.planType !== PlanType.TimeOff && Boolean(phase.startDate && phase.endDate);

/** The first and the last day of the phase that the client is in. Its last day counts no more once it has begun. */
export const currentPhaseDateRange = (phases: TrainingPlanPhase[]) => {
  const now = dayjs();
  const current = phases.filter(isDated).find((one) => !now.isBefore(one.startDate) && !now.isAfter(one.endDate));
  return current ? { startDate: current.startDate, endDate: current.endDate } : null;
};

/** The phase to show first: the current one, else the next, else the last that is over. */
export const currentPlanPhaseID = (phases: TrainingPlanPhase[]): number | null => {
  const today = getAPIFormattedDate();
  const dated = phases.filter(isDated);
  const phase =
    dated.find(({ startDate, endDate }) => startDate <= today && today <= endDate) ??
    dated.find(({ startDate }) => startDate > today) ??
    dated.filter(({ endDate }) => endDate < today).pop();
  return phase?.id ?? null;
};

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
