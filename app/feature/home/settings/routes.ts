import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

/** Some screens have a separate route for each look. Both routes open the same component. */
export const routes: RouteTable = {
  ActivitiesCompleted: { screen: lazyScreen(() => import('./screens/ActivitiesCompleted'), 'ActivitiesCompleted') },
  Advanced: { screen: lazyScreen(() => import('./screens/Advanced'), 'Advanced') },
  AppointmentReminders: { screen: lazyScreen(() => import('./screens/AppointmentReminders'), 'AppointmentReminders') },
  AppointmentRemindersReimagine: {
    screen: lazyScreen(() => import('./screens/AppointmentReminders'), 'AppointmentReminders'),
  },
  CustomIcon: { screen: lazyScreen(() => import('./screens/CustomIcon'), 'CustomIcon') },
  RemindMeAt: { screen: lazyScreen(() => import('./screens/RemindMeAt'), 'RemindMeAt') },
  RemindMeAtReimagine: { screen: lazyScreen(() => import('./screens/RemindMeAt'), 'RemindMeAt') },
  Settings: { screen: lazyScreen(() => import('./screens/Settings'), 'Settings') },
  SettingsReimagine: { screen: lazyScreen(() => import('./screens/Settings'), 'Settings') },
  SettingsAndNotifications: {
    screen: lazyScreen(() => import('./screens/SettingsAndNotifications'), 'SettingsAndNotifications'),
  },
  SettingsAndNotificationsClient: {
    screen: lazyScreen(() => import('./screens/SettingsAndNotificationsClient'), 'SettingsAndNotificationsClient'),
  },
  SettingsAndNotificationsClientReimagine: {
    screen: lazyScreen(() => import('./screens/SettingsAndNotificationsClient'), 'SettingsAndNotificationsClient'),
  },
  Units: { screen: lazyScreen(() => import('./screens/Units'), 'Units') },
  VideoQuality: { screen: lazyScreen(() => import('./screens/VideoQuality'), 'VideoQuality') },
};
