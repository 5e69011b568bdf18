import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { settingsImages as images } from '@/feature/home/settings/images';
import { useNotificationRows } from '@/feature/home/settings/useNotificationRows';
import { useSettings } from '@/feature/home/settings/useSettings';
import { getReminderTimeName } from '@/feature/home/settings/values';
import { push } from '@/platform/notifications/push';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import type { SettingsSection } from '@/ui/settings/types';

const texts = strings.notificationSettings;

/** Returns the settings for a client's notifications and reminders. */
export const useNotificationSettingsSection = (isPaymentEnabled: boolean): SettingsSection[] => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const { settings, save } = useSettings();
  const { kindRow, appointmentReminderRow, testRow } = useNotificationRows(settings);
  // Hide some settings for basic members, because they have no trainer and no plan.
  const isBasicMember = useAppSelector(User.isBasicMember);
  const hasAppointments = useAppSelector(Group.isAppointmentEnabled);
  const hasEmails = settings.email?.reminders === true;
  return [
    {
      title: capitalizeFirstLetterOfString(texts.titles.notifications),
      data: [
        kindRow('newMessage'),
        kindRow('comment'),
        kindRow('groupNotification'),
        kindRow('trainerUpdates', isBasicMember),
        kindRow('appointment', !hasAppointments),
        kindRow('paymentEvent', !isPaymentEnabled),
      ],
    },
    {
      title: capitalizeFirstLetterOfString(texts.titles.reminders),
      data: [
        {
          id: strings.moreMenu.remindMeAt,
          name: strings.moreMenu.remindMeAt,
          imageIcon: images.dailyReminder,
          hide: isBasicMember,
          value: getReminderTimeName(settings),
          valueMargin: true,
          onPress: () =>
            void dispatch(navigateTo(allowTotalRedesign ? RouteNames.RemindMeAtReimagine : RouteNames.RemindMeAt)),
        },
        appointmentReminderRow(!hasAppointments),
        {
          id: texts.emailReminders,
          name: texts.emailReminders,
          imageIcon: images.digest,
          switchType: true,
          value: String(hasEmails),
          onToggleSwitch: () => save({ email: { reminders: !hasEmails } }),
        },
      ],
    },
    { title: capitalizeFirstLetterOfString(texts.titles.help), hide: !push.isSupported, data: [testRow] },
  ];
};
