import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SettingsListPage } from '@/feature/home/settings/components/SettingsPage';
import { settingsImages as images } from '@/feature/home/settings/images';
import { useNotificationRows } from '@/feature/home/settings/useNotificationRows';
import { useSettings } from '@/feature/home/settings/useSettings';
import { ACTIVITIES, generateValueText } from '@/feature/home/settings/values';
import { isPaymentEnabled } from '@/feature/purchases/paymentInfo/selectors';
import { push } from '@/platform/notifications/push';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import type { SettingsRow, SettingsSection } from '@/ui/settings/types';

const texts = strings.notificationSettings;
const { dailyClientSummary, growthResourcesAndUpdates, notifications, weeklyClientSummary } = strings.moreMenu;

const useSections = (): SettingsSection[] => {
  const dispatch = useDispatch();
  const { settings, save } = useSettings();
  const { kindRow, appointmentReminderRow, testRow } = useNotificationRows(settings);
  const clientTitle = useAppSelector(Group.getClientTitle);
  const hasAppointments = useAppSelector(Group.isAppointmentEnabled);
  const hasPayments = useAppSelector(isPaymentEnabled);
  // Hide some rows for group instructors, because they lead classes but have no clients of their own.
  const isGroupInstructor = useAppSelector(User.isGroupInstructor);

  const digest = (
    name: string,
    kind: 'clientDailySummary' | 'weeklyFollowup' | 'news',
    imageIcon = images.digest,
    hide = false,
  ): SettingsRow => {
    const isSent = settings.email?.[kind] === true;
    return {
      id: kind,
      name,
      imageIcon,
      hide,
      switchType: true,
      value: String(isSent),
      onToggleSwitch: () => save({ email: { [kind]: !isSent } }),
    };
  };
  return [
    {
      title: capitalizeFirstLetterOfString(texts.titles.notifications),
      data: [
        {
          id: texts.activitiesCompleted,
          name: texts.activitiesCompleted,
          imageIcon: images.activities,
          hide: isGroupInstructor,
          value: generateValueText(settings, ...ACTIVITIES),
          valueMargin: true,
          onPress: () => void dispatch(navigateTo(RouteNames.ActivitiesCompleted)),
        },
        kindRow('newMessage', isGroupInstructor),
        kindRow('comment', isGroupInstructor),
        kindRow('groupNotification', isGroupInstructor),
        kindRow('appointment', !hasAppointments),
        appointmentReminderRow(!hasAppointments),
        kindRow('paymentEvent', !hasPayments || isGroupInstructor),
        kindRow('zapierEvents', isGroupInstructor),
      ],
    },
    {
      title: capitalizeFirstLetterOfString(texts.titles.emails),
      data: [
        digest(dailyClientSummary[clientTitle], 'clientDailySummary', images.digest, isGroupInstructor),
        digest(weeklyClientSummary[clientTitle], 'weeklyFollowup', images.digest, isGroupInstructor),
        digest(growthResourcesAndUpdates, 'news', images.news),
      ],
    },
    { title: capitalizeFirstLetterOfString(texts.titles.help), hide: !push.isSupported, data: [testRow] },
  ];
};

/** The notification settings for staff. */
export const SettingsAndNotifications = ({ route: { params } }: ScreenProps<'SettingsAndNotifications'>) => (
  <SettingsListPage sections={useSections()} title={params?.title ?? notifications} />
);
