import { getAPIFormattedDate, getFormattedDate } from '@/common/dates/dateHelpers';
import { PlanDurationType, type ProgramPhaseList, type TrainingPlanPhase } from '@/common/programs/types';
import { strings } from '@/core/strings/strings';

const texts = strings.trainingPlanStrings;

/** Returns a text such as "5 Mar 2024". */
export const formatPhaseDate = (date?: string) => (date ? getFormattedDate(date, 'D MMM YYYY') : '');
const formatDates = ({ startDate, endDate }: TrainingPlanPhase) =>
  `(${formatPhaseDate(startDate)} - ${formatPhaseDate(endDate)})`;

/** Returns a text such as "4 weeks" or "1 month". */
export const formatLength = (duration: number, durationType?: PlanDurationType) => {
  if (durationType === PlanDurationType.Week) return texts.weeks(duration);
  return durationType === PlanDurationType.Month ? texts.months(duration) : '';
};

/**
 * Returns a text such as "4 weeks (5 Mar 2024 - 1 Apr 2024)". Without a duration in weeks or months, returns only the dates.
 */
const formatDuration = (phase: TrainingPlanPhase) => {
  const { startDate, duration, durationType } = phase;
  if (!startDate) return texts.durationOngoing;
  const length = duration ? formatLength(duration, durationType) : '';
  return `${length} ${formatDates(phase)}`.trim();
};

/** Adds the dates and the duration of a phase as texts. */
export const convertPlanForRendering = (phase?: TrainingPlanPhase) =>
  phase
    ? {
        ...phase,
        startDateText: formatPhaseDate(phase.startDate),
        endDateText: formatPhaseDate(phase.endDate),
        durationText: formatDuration(phase),
        headerText: phase.order?.toLowerCase() === 'next' ? texts.headerTitleUpcoming : texts.headerTitle,
      }
    : null;

/**
 * Tells whether a phase has expired. This is already true on its last day, because the trainer should have planned the
 * next phase by then.
 */
const isExpired = ({ endDate }: TrainingPlanPhase) => endDate !== undefined && endDate <= getAPIFormattedDate();
export const isLastPhaseExpired = ({ data = [] }: ProgramPhaseList) => data.slice(-1).some(isExpired);

/** Returns the rows for the list of phases. */
export const convertPhaseForRendering = ({ data = [], selectedPlanID }: ProgramPhaseList) => {
  const today = getAPIFormattedDate();
  return data.map((phase, index) => {
    const { id, name, startDate, endDate, planType } = phase;
    return {
      id,
      title: name,
      duration: startDate ? formatDates(phase) : texts.durationOngoing,
      isCurrent: Boolean(startDate && endDate && startDate <= today && today <= endDate),
      isSelected: id === selectedPlanID,
      type: planType,
      isLastAndExpired: index === data.length - 1 && isExpired(phase),
    };
  });
};
export type RenderedPhase = ReturnType<typeof convertPhaseForRendering>[number];
