import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import type { ClassOffering, ClassOfferingDay } from '@/feature/schedule/classOffering/types';

/**
 * Adds classes, sorted by their start, to the days of the list. The first ones may belong to the last day that the
 * list already has.
 */
export const addToDays = (days: ClassOfferingDay[], classes: ClassOffering[]): ClassOfferingDay[] => {
  const all = days.map((day) => ({ ...day, ids: [...day.ids] }));
  for (const { appointmentID, startDate } of classes) {
    const localDate = getAPIFormattedDate(startDate, true);
    const last = all.at(-1);
    if (last?.localDate === localDate) last.ids.push(appointmentID);
    else all.push({ localDate, ids: [appointmentID] });
  }
  return all;
};
