import type { MarkedDates } from 'react-native-calendars/src/types';
import { daysBetween } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';

const { white } = colorTable.colors;

/* Returns whether two days aren't consecutive. The month list draws consecutive marked days as one band. */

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

/** Marks unavailable days. They still take presses, so that a message can explain why they can't be selected. */
export const buildDisabledDates = (days: readonly string[], color: string) =>
  mark(days, { selected: false, color, textColor: white, accessibilityLabel: 'not available' });

/** Marks days only by the colour of their number. Used for the days of a training plan, and for days that can be selected. */
export const buildDisabledDatesByTrainingPlan = (days: readonly string[], textColor: string): MarkedDates =>
  Object.fromEntries(days.map((day) => [day, { textColor }]));
