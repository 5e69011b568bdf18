import type { UserSettings } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import type { NotificationKind } from '@/feature/home/settings/types';
import { Reminder } from '@/feature/schedule/reminders/reminder';

const { both, inApp, none } = strings.notificationSettings;

/** What clients do that their trainer can be told of. */
export const ACTIVITIES = [
  'clientFirstWorkout',
  'clientWorkout',
  'clientPersonalBest',
  'clientCardio',
  'clientGoal',
] as const satisfies NotificationKind[];

/** Where notifications of this kind reach the user. Of several kinds the first that reaches them in the app tells. */
export const generateValueText = ({ email, notification }: UserSettings, ...kinds: NotificationKind[]) => {
  const shown = kinds.find((kind) => notification?.[kind] === true);
  if (!shown) return none;
  return (email as Record<string, boolean | undefined>)?.[shown] ? both : inApp;
};

/** When the phone reminds of the day's plan. */
export const getReminderTimeName = ({ reminderTime = 0 }: UserSettings) =>
  Reminder.remindersTimeConfig().find((choice) => choice.reminderTime === reminderTime)?.name;

/** How long before an appointment the phone reminds of it. */
export const getAppointmentReminderName = ({ appointmentReminder = -1 }: UserSettings) =>
  Reminder.appointmentRemindersTimeConfig().find((choice) => choice.appointmentReminder === appointmentReminder)?.name;
