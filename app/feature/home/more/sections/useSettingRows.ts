import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import * as User from '@/common/user/selectors';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { useDeleteAccount } from '@/feature/home/more/useDeleteAccount';
import { phoneCalendar } from '@/platform/phoneCalendar/phoneCalendar';
import { system } from '@/platform/system/system';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import type { SettingsRow, SettingsSection } from '@/ui/settings/types';

const texts = strings.moreMenu;

/** Returns a function that creates a settings row. A press on the row opens a screen. */
export const useLink = () => {
  const dispatch = useDispatch();
  return (
    name: string,
    icon: IconDefinition | undefined,
    route: RouteName,
    more: Partial<SettingsRow> = {},
  ): SettingsRow => ({
    id: name,
    name,
    icon,
    // The cast is safe, because none of these screens needs params.
    onPress: () => void dispatch(navigateTo(route as 'Units')),
    ...more,
  });
};

/** The row for selecting a phone calendar. The app copies the user's appointments into this calendar. */
export const useAppointmentSyncRow = (): SettingsRow => {
  const link = useLink();
  const hasAppointments = useAppSelector(Group.isAppointmentEnabled);
  const calendar = useAppSelector(({ calendarSync }) => calendarSync.selectedCalendar.title);
  return link(texts.appointmentSync, icons.farArrowsRotate, RouteNames.AppointmentSync, {
    hide: !hasAppointments || !phoneCalendar.isSupported,
    value: calendar,
    valueMargin: true,
    paddingBottom: true,
  });
};

/** The settings of a client. */
export const useMySettingSection = (): SettingsSection => {
  const link = useLink();
  const { allowTotalRedesign } = useFeatureFlags();
  const isBasicMember = useAppSelector(User.isBasicMember);
  const isProspect = useAppSelector(User.isProspectUser);
  const deleteAccount = useDeleteAccount();
  const sync = useAppointmentSyncRow();
  const { SettingsAndNotificationsClient, SettingsAndNotificationsClientReimagine } = RouteNames;
  const settings = allowTotalRedesign ? SettingsAndNotificationsClientReimagine : SettingsAndNotificationsClient;
  return {
    title: capitalizeFirstLetterOfString(texts.title.mySetting),
    data: [
      link(texts.settingsAndNotifications, icons.farBell, settings),
      link(texts.units, icons.farWeightHanging, RouteNames.Units, { hide: isBasicMember }),
      link(texts.videoAndAudio, icons.farHighDefinition, RouteNames.VideoQuality, { hide: isBasicMember }),
      link(texts.mealTracker, icons.farForkKnife, RouteNames.MealTracker, {
        hide: isBasicMember,
        paddingBottom: sync.hide,
      }),
      {
        id: texts.deleteAccount,
        name: texts.deleteAccount,
        icon: icons.farTrashCan,
        hide: !isProspect,
        onPress: deleteAccount,
      },
      sync,
    ],
  };
};

/** The row for changing the app's icon. Shown if the business has published an app of its own. */
export const useCustomizationSection = (): SettingsSection => {
  const link = useLink();
  const hasOwnApp = useAppSelector(WhiteLabel.isPublishedPelkNomral);
  return {
    title: capitalizeFirstLetterOfString(texts.title.customizations),
    hide: !system.isIOS || !hasOwnApp,
    data: [link(texts.customIcon, icons.farGridRound2, RouteNames.CustomIcon, { paddingBottom: true })],
  };
};
