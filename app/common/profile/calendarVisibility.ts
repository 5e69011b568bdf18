import { strings } from '@/core/strings/strings';

/** How far ahead a client sees the calendar. Any other value is a number of days. */
export const VISIBILITY = { currentPhase: -1, everything: -2 } as const;

const { days, currentPhase, everything } = strings.profile.changeCalendarVisibility;

export const calendarVisibilityPickerList = [
  { value: 0, label: days(0) },
  { value: 1, label: days(1) },
  { value: 3, label: days(3) },
  { value: 7, label: days(7) },
  { value: 14, label: days(14) },
  { value: 30, label: days(30) },
  { value: VISIBILITY.currentPhase, label: currentPhase },
  { value: VISIBILITY.everything, label: everything },
] as const;
