import type { PhoneCalendar } from './types';

/** Sample calendars for the sandbox, in place of a phone's. */
export const standIns: PhoneCalendar[] = [
  { id: '1', title: 'Home', allowsModifications: true },
  { id: '2', title: 'Work', allowsModifications: true },
  { id: '3', title: 'Family', allowsModifications: true },
  { id: '4', title: 'Public holidays', allowsModifications: false },
];
