import { type WorkoutStatus, workoutStatus } from '@/common/workouts/types';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { isItem } from '@/feature/schedule/calendar/days';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

/*
 * Who deletes or moves what is planned doesn't mean the results that the client has written down since.
 */

export class DoneMeanwhile extends Error {
  /** What the user reads, as if the server had refused. */
  readonly response = { data: { message: strings.workout.doneMeanwhile } };
}

/** Gives what is to be sent about something that was planned, as long as it isn't done. */
export const unlessDone = <Sent>(sent: Sent, { status }: { status?: WorkoutStatus }) => {
  if (status !== workoutStatus.scheduled) throw new DoneMeanwhile();
  return sent;
};

/** The calendar hasn't loaded all that can be opened, nor all that is still to do. */
export const isShownAsPlanned = ({ calendar, cardio, workout }: RootState, id: number | string, type: string) => {
  const row = calendar.data.flatMap(({ items }) => items).find(isItem(id, type));
  const opened = type === CalendarItemType.Cardio ? cardio.cardioById[Number(id)] : workout.data.byId[Number(id)]?.[0];
  const { status = workoutStatus.scheduled } = row ?? opened ?? {};
  return status === workoutStatus.scheduled;
};
