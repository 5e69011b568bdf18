/*
 * Shows up to two warnings below each other, the frozen one first, or nothing at all. Both come
 * from the stored membership, so they appear and vanish as a reload changes it. The pay button
 * belongs to the overdue warning; a membership that is only frozen offers no action.
 */
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { useGoToPayment } from '@/feature/purchases/makePayment/components/useGoToPayment';
import { getMembership, isFrozen } from '@/feature/purchases/membership/selectors';
import { parseDate } from '@/feature/purchases/paymentInfo/history';
import { XolWarningBanner } from '@/ui/banners/reimagine/XolWarningBanner';
import { BannerButton } from '@/ui/banners/warning/BannerButton';
import { ErrorNotificationBanner } from '@/ui/banners/warning/ErrorNotificationBanner';

const { membershipFrozen, membershipOverdue } = strings.digitalPasses;

type Props = { payText: string; testID?: string; event?: string };

/** Warns members that their membership is frozen or a payment is overdue. The primary member can pay right here. */
export const MembershipBanners = ({ payText, testID, event }: Props) => {
  // Without a membership in the store all three are undefined, which counts as nothing overdue.
  const { freezeEndDate, isPrimaryMember, overdueAmount } = useAppSelector(getMembership) ?? {};
  const isShut = useAppSelector(isFrozen);
  const pay = useGoToPayment(event);
  // Leaves out the container too, so that no empty box takes part in the parent's layout. Hooks
  // must stay above this return.
  if (!isShut && !overdueAmount) return null;
  // The `!!` turns an amount of 0 into `false`, because React Native can't render a bare number
  // outside a text.
  return (
    <View style={styles.banners}>
      {isShut && (
        <XolWarningBanner
          containerStyle={styles.banner}
          text={membershipFrozen(freezeEndDate && parseDate(freezeEndDate))}
        />
      )}
      {!!overdueAmount && (
        <ErrorNotificationBanner
          containerStyle={styles.banner}
          RightComponent={
            isPrimaryMember && (
              <BannerButton containerStyle={styles.button} onPress={pay} testID={testID} title={payText} />
            )
          }
          text={membershipOverdue}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  banners: { width: '100%', gap: 12 },
  button: { marginRight: 12 },
  banner: { width: '100%', maxWidth: 392, minHeight: 48, alignSelf: 'center' },
});
