import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { PlanDurationType, PlanScheduleType, PlanType, type TrainingPlanPhase } from '@/common/programs/types';
import { strings } from '@/core/strings/strings';

/** The initial values of the phase editor. A new phase has no id. */
export type PhaseDraft = Omit<TrainingPlanPhase, 'id'> & { id?: number };

const { Month, NotSpecified, SpecificDate, Week } = PlanDurationType;

/** Returns the last day of a phase. `undefined` if its duration isn't in weeks or months. */
export const getEndDate = (startDate: string, duration: number, durationType?: PlanDurationType) => {
  if (durationType !== Week && durationType !== Month) return undefined;
  return getAPIFormattedDate(dayjs(startDate).add(duration, durationType).subtract(1, 'day'));
};

/**
 * Returns the first free day for a new phase: the day after the last phase, or today if the last phase is already over.
 */
export const getAvailableDate = (phases: readonly TrainingPlanPhase[]) => {
  const today = getAPIFormattedDate();
  const last = phases.reduce((latest, { endDate = '' }) => (endDate > latest ? endDate : latest), '');
  return last < today ? today : getAPIFormattedDate(dayjs(last).add(1, 'day'));
};

export const getPlanType = ({ startDate }: PhaseDraft) =>
  startDate ? PlanScheduleType.Schedule : PlanScheduleType.Ongoing;

/** Returns the last day for a copy of a phase, so that both have the same length. */
const moveEnd = ({ startDate, endDate, duration = 1, durationType }: TrainingPlanPhase, start: string) =>
  getEndDate(start, duration, durationType) ??
  getAPIFormattedDate(dayjs(start).add(Math.round(dayjs(endDate).diff(startDate, 'day', true)), 'day'));

/**
 * Returns the initial values of the phase editor, for an existing phase, a copy or a new phase. Copies and new phases
 * start after the last phase.
 */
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

/** The values of a phase without dates. It has no duration either. */
export const withoutDates = {
  startDate: undefined,
  endDate: undefined,
  duration: undefined,
  durationType: NotSpecified,
};

/** The duration of a phase whose last day was selected in the calendar. The number 1 is unused. */
export const specificLength = { duration: 1, durationType: SpecificDate };
