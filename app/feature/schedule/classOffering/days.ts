import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import type { ClassOffering, ClassOfferingDay } from '@/feature/schedule/classOffering/types';

/** Files further classes, in the order of their starts, under their local days. A page may end in the middle of a day. */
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
