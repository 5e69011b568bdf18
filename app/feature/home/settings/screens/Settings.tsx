import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SettingsListPage } from '@/feature/home/settings/components/SettingsPage';
import { useSettings } from '@/feature/home/settings/useSettings';

const { email: emailText, inApp, kinds } = strings.notificationSettings;

/**
 * Selects whether notifications of one kind appear in the app, and whether they are sent by email. Only some kinds have emails.
 */
export const Settings = ({ route: { params } }: Pick<ScreenProps<'Settings'>, 'route'>) => {
  const { type, title = kinds[type] } = params;
  const { settings, save } = useSettings();
  const emailKind = useAppSelector(User.emailKinds).find((kind) => kind === type);
  const isShown = settings.notification?.[type] === true;
  const isSent = emailKind !== undefined && settings.email?.[emailKind] === true;
  const rows = [
    {
      id: inApp,
      name: inApp,
      switchType: true,
      value: String(isShown),
      onToggleSwitch: () => save({ notification: { [type]: !isShown } }),
    },
    {
      id: emailText,
      name: emailText,
      hide: !emailKind,
      switchType: true,
      value: String(isSent),
      onToggleSwitch: () => save({ email: { [type]: !isSent } }),
    },
  ];
  return <SettingsListPage sections={[{ data: rows }]} title={title} />;
};
