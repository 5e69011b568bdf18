import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';
import { authorizeSSOLogin } from '@/feature/login/actions';
import { openGroupById, openMessengerThread } from '@/feature/messenger/actions/threads';
import { pushOpenAppointment } from '@/feature/notifications/actions';
import { type LocalData, PUSH_ACTIONS } from '@/feature/notifications/types';
import { openDailyWorkout } from '@/feature/workoutTracker/actions';

/** What a notification tells, read from JSON. Links carry their ids as texts, and anyone can write a link. */
type PushRecord = Record<string, string | number | undefined>;

const open = (record: PushRecord): Action[] => {
  const id = (name: string) => Number(record[name]) || undefined;
  switch (record.action) {
    case PUSH_ACTIONS.DAILYWORKOUT_OPEN: {
      const workoutId = id('dailyWorkoutID');
      return workoutId ? [openDailyWorkout({ id: workoutId })] : [];
    }
    case PUSH_ACTIONS.MSG_OPEN: {
      const threadId = id('threadID');
      const groupId = id('userGroupID');
      if (groupId) return [openGroupById(groupId)];
      return threadId ? [openMessengerThread(threadId)] : [];
    }
    case PUSH_ACTIONS.LOGIN:
      return record.loginToken ? [authorizeSSOLogin(String(record.loginToken), id('userID'))] : [];
    default:
      return [];
  }
};

const { LOCAL_OPEN_APPOINTMENT, LOCAL_OPEN_CALENDAR } = PUSH_ACTIONS;
const reminders: unknown[] = [LOCAL_OPEN_APPOINTMENT, LOCAL_OPEN_CALENDAR];

/**
 * The actions that opening a notification leads to. The `action` of a push is the JSON text of a record, that of a reminder
 * a plain name.
 */
export const processMessage = ({ data }: { data: LocalData }): Action[] => {
  if (reminders.includes(data.action)) return [pushOpenAppointment(data)];
  try {
    return open(JSON.parse(String(data.action)));
  } catch (error) {
    crashLogger.log('Failed to parse notification during processMessage');
    crashLogger.recordError(error);
    return [];
  }
};
