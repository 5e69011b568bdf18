import type { strings } from '@/core/strings/strings';

/** The kinds of notifications. The names are the fields of the stored settings. */
export type NotificationKind = keyof typeof strings.notificationSettings.kinds;

type Titled = { title?: string };
/** The params of a screen that sets one kind of notification. */
type OfKind = Titled & { type: NotificationKind };

declare module '@/common/navigation/types' {
  interface ScreenParams {
    ActivitiesCompleted: Titled;
    AppointmentReminders: Titled;
    AppointmentRemindersReimagine: Titled;
    RemindMeAt: Titled;
    RemindMeAtReimagine: Titled;
    Settings: OfKind;
    SettingsReimagine: OfKind;
    SettingsAndNotifications: Titled;
    SettingsAndNotificationsClient: Titled;
    SettingsAndNotificationsClientReimagine: Titled;
  }
}
