import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { UserSettings } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { settingsImages as images } from '@/feature/home/settings/images';
import type { NotificationKind } from '@/feature/home/settings/types';
import { generateValueText, getAppointmentReminderName } from '@/feature/home/settings/values';
import { testPush } from '@/feature/notifications/pushes/actions';
import type { SettingsRow } from '@/ui/settings/types';

const texts = strings.notificationSettings;

/** Returns the rows of the notification settings that clients and staff have in common. */
export const useNotificationRows = (settings: UserSettings) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const routes = allowTotalRedesign
    ? ({ kind: RouteNames.SettingsReimagine, appointment: RouteNames.AppointmentRemindersReimagine } as const)
    : ({ kind: RouteNames.Settings, appointment: RouteNames.AppointmentReminders } as const);

  /** Returns a row that opens the settings of one kind of notification. */
  const kindRow = (type: Exclude<NotificationKind, `client${string}`>, hide = false): SettingsRow => ({
    id: type,
    name: texts.kinds[type],
    imageIcon: images[type],
    hide,
    value: generateValueText(settings, type),
    valueMargin: true,
    onPress: () => void dispatch(navigateTo(routes.kind, { type })),
  });
  const appointmentReminderRow = (hide: boolean): SettingsRow => ({
    id: texts.appointmentReminder,
    name: texts.appointmentReminder,
    imageIcon: images.appointmentReminder,
    hide,
    value: getAppointmentReminderName(settings),
    valueMargin: true,
    onPress: () => void dispatch(navigateTo(routes.appointment)),
  });
  const testRow: SettingsRow = {
    id: texts.testNotification,
    name: texts.testNotification,
    imageIcon: images.testNotification,
    onPress: () => void dispatch(testPush()),
  };
  return { kindRow, appointmentReminderRow, testRow };
};
