import type { UserSettings } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import type { NotificationKind } from '@/feature/home/settings/types';
import { Reminder } from '@/feature/schedule/reminders/reminder';

const { both, inApp, none } = strings.notificationSettings;

/** The activities of clients that a trainer can be notified about. */
export const ACTIVITIES = [
  'clientFirstWorkout',
  'clientWorkout',
  'clientPersonalBest',
  'clientCardio',
  'clientGoal',
] as const satisfies NotificationKind[];

/**
 * Returns a text that says how the user gets notifications of these kinds: in the app, also by email, or not at all.
 * Only the first kind that is turned on counts.
 */
export const generateValueText = ({ email, notification }: UserSettings, ...kinds: NotificationKind[]) => {
  const shown = kinds.find((kind) => notification?.[kind] === true);
  if (!shown) return none;
  return (email as Record<string, boolean | undefined>)?.[shown] ? both : inApp;
};

/** Returns the name of the time at which the phone reminds the user of the day's plan. */
export const getReminderTimeName = ({ reminderTime = 0 }: UserSettings) =>
  Reminder.remindersTimeConfig().find((choice) => choice.reminderTime === reminderTime)?.name;

/** Returns the name of the time between a reminder and its appointment. */
export const getAppointmentReminderName = ({ appointmentReminder = -1 }: UserSettings) =>
  Reminder.appointmentRemindersTimeConfig().find((choice) => choice.appointmentReminder === appointmentReminder)?.name;
