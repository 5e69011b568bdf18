import type { strings } from '@/core/strings/strings';

/** What the user can be told of, as the settings document names it. */
export type NotificationKind = keyof typeof strings.notificationSettings.kinds;

type Titled = { title?: string };
/** The kind of notification that is set there. */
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
