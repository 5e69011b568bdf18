import { combineEpics } from '@/core/store/epics';

/** Classes are tried first, and changed then. */
export const groupAppointmentEpics = combineEpics();
