/*
 * Reads the membership from the store and draws a banner with an optional pay button, or nothing
 * if no amount is overdue. The caller supplies the button's text and test id, and the `event` that
 * is handed to `useGoToPayment`.
 */
import { StyleSheet } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { useGoToPayment } from '@/feature/purchases/makePayment/components/useGoToPayment';
import { getMembership } from '@/feature/purchases/membership/selectors';
import { BannerButton } from '@/ui/banners/warning/BannerButton';
import { ErrorNotificationBanner } from '@/ui/banners/warning/ErrorNotificationBanner';

type Props = { payText: string; testID?: string; event?: string };

/** Tells members why the door may stay shut. Whoever pays for all on the account can do so at once. */
export const OverdueBanner = ({ payText, testID, event }: Props) => {
  const membership = useAppSelector(getMembership);
  const pay = useGoToPayment(event);
  // Covers a missing membership as well as an amount of 0 or none. It stands below the hooks,
  // which must run on every render.
  if (!membership?.overdueAmount) return null;
  return (
    <ErrorNotificationBanner
      containerStyle={styles.banner}
      RightComponent={
        membership.isPrimaryMember && (
          <BannerButton containerStyle={styles.button} onPress={pay} testID={testID} title={payText} />
        )
      }
      text={strings.digitalPasses.membershipOverdue}
    />
  );
};

const styles = StyleSheet.create({
  button: { marginRight: 12 },
  banner: { width: '100%', maxWidth: 392, minHeight: 48, alignSelf: 'center' },
});
