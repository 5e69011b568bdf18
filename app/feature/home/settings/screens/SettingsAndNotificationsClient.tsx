import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SettingsListPage } from '@/feature/home/settings/components/SettingsPage';
import { useNotificationSettingsSection } from '@/feature/home/settings/useNotificationSettingsSection';
import { isPaymentEnabled } from '@/feature/purchases/paymentInfo/selectors';

/** The notification settings for clients. */
export const SettingsAndNotificationsClient = ({
  route: { params },
}: Pick<ScreenProps<'SettingsAndNotificationsClient'>, 'route'>) => (
  <SettingsListPage
    sections={useNotificationSettingsSection(useAppSelector(isPaymentEnabled))}
    title={params?.title ?? strings.moreMenu.notifications}
  />
);
