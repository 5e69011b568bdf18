import { workoutStatus } from '@/common/workouts/types';
import type { RootState } from '@/core/store/state';
import { isItem } from '@/feature/schedule/calendar/days';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

/** The calendar hasn't loaded all that can be opened, nor all that is still to do. */
export const isShownAsPlanned = ({ calendar, cardio, workout }: RootState, id: number | string, type: string) => {
  const row = calendar.data.flatMap(({ items }) => items).find(isItem(id, type));
  const opened = type === CalendarItemType.Cardio ? cardio.cardioById[Number(id)] : workout.data.byId[Number(id)]?.[0];
  const { status = workoutStatus.scheduled } = row ?? opened ?? {};
  return status === workoutStatus.scheduled;
};
