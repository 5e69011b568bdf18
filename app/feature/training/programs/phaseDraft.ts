import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { PlanDurationType, PlanScheduleType, PlanType, type TrainingPlanPhase } from '@/common/programs/types';
import { strings } from '@/core/strings/strings';

/** What the editor begins with. A new phase has no id. */
export type PhaseDraft = Omit<TrainingPlanPhase, 'id'> & { id?: number };

const { Month, NotSpecified, SpecificDate, Week } = PlanDurationType;

/** The last day of a phase. Nothing for lengths that are no number of weeks or months. */
export const getEndDate = (startDate: string, duration: number, durationType?: PlanDurationType) => {
  if (durationType !== Week && durationType !== Month) return undefined;
  return getAPIFormattedDate(dayjs(startDate).add(duration, durationType).subtract(1, 'day'));
};

/** The day after the last phase, or today when that is over. */
export const getAvailableDate = (phases: readonly TrainingPlanPhase[]) => {
  const today = getAPIFormattedDate();
  const last = phases.reduce((latest, { endDate = '' }) => (endDate > latest ? endDate : latest), '');
  return last < today ? today : getAPIFormattedDate(dayjs(last).add(1, 'day'));
};

export const getPlanType = ({ startDate }: PhaseDraft) =>
  startDate ? PlanScheduleType.Schedule : PlanScheduleType.Ongoing;

/** As many days as the phase itself, for a copy of it. */
const moveEnd = ({ startDate, endDate, duration = 1, durationType }: TrainingPlanPhase, start: string) =>
  getEndDate(start, duration, durationType) ??
  getAPIFormattedDate(dayjs(start).add(Math.round(dayjs(endDate).diff(startDate, 'day', true)), 'day'));

/** What the editor begins with: the phase itself, or a copy of it, or a new one, that follows the others. */
export const preparePlanData = (isEdit: boolean, availableDate: string, phase?: TrainingPlanPhase): PhaseDraft => {
  if (phase && isEdit) return phase;
  if (phase) {
    const copy = { ...phase, name: strings.trainingPlanStrings.copyName(phase.name) };
    return phase.startDate ? { ...copy, startDate: availableDate, endDate: moveEnd(phase, availableDate) } : copy;
  }
  const length = { duration: 4, durationType: Week };
  return {
    name: '',
    instruction: '',
    planType: PlanType.Regular,
    startDate: availableDate,
    endDate: getEndDate(availableDate, length.duration, length.durationType),
    ...length,
  };
};

/** Phases without dates have no length either. */
export const withoutDates = {
  startDate: undefined,
  endDate: undefined,
  duration: undefined,
  durationType: NotSpecified,
};

/** A phase that ends on a day of its own counts as one of that length. */
export const specificLength = { duration: 1, durationType: SpecificDate };
