import type { MarkedDates } from 'react-native-calendars/src/types';
import { daysBetween } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';

const { white } = colorTable.colors;

/* How the month list is told to draw days, by day ("2025-03-10"). Days that follow each other are drawn as one band. */

const areApart = (one?: string, other?: string) => !one || !other || Math.abs(daysBetween(one, other)) > 1;

export const shouldStart = (days: readonly string[], index: number) => areApart(days[index - 1], days[index]);
export const shouldEnd = (days: readonly string[], index: number) => areApart(days[index], days[index + 1]);

const mark = (days: readonly string[], look: MarkedDates[string]): MarkedDates =>
  Object.fromEntries(
    days.map((day, index) => [
      day,
      { ...look, startingDay: shouldStart(days, index), endingDay: shouldEnd(days, index) },
    ]),
  );

export const buildMarkedDates = (days: readonly string[], color: string, textColor: string = white) =>
  mark(days, { selected: true, color, textColor, accessibilityLabel: 'selected' });

/** They can be pressed all the same: the user is told why they can't be picked. */
export const buildDisabledDates = (days: readonly string[], color: string) =>
  mark(days, { selected: false, color, textColor: white, accessibilityLabel: 'not available' });

/** Only the colour of their number tells these days from the others: those of a training plan, or those on offer. */
export const buildDisabledDatesByTrainingPlan = (days: readonly string[], textColor: string): MarkedDates =>
  Object.fromEntries(days.map((day) => [day, { textColor }]));
