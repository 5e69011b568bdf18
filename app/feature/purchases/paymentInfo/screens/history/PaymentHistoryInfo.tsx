import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { CurrencyCodes, formatCurrency } from '@/common/money/money';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PaymentHistoryInfoItem } from '@/feature/purchases/paymentInfo/components/PaymentHistoryInfoItem';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { parseDate } from '@/feature/purchases/paymentInfo/history';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import type { PaymentDue, PosTransaction } from '@/feature/purchases/paymentInfo/types';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.paymentInfoXOL;

/** Whether the payment is a purchase in the club. Only purchases have a tax, which may be 0. */
const isPOSTransactionGuard = (payment: PaymentDue | PosTransaction): payment is PosTransaction => 'tax' in payment;

/** All details of one payment. */
export const PaymentHistoryInfo = ({ route: { params } }: ScreenProps<'PaymentHistoryInfoXOL'>) => {
  const { payment } = params;
  const { allowTotalRedesign } = useFeatureFlags();
  const known = useAppSelector(currencies);
  const format = (amount?: number) =>
    amount === undefined ? undefined : formatCurrency(known, amount, CurrencyCodes.usd);
  const isPurchase = isPOSTransactionGuard(payment);
  const { date, description, location, method, paid } = payment;
  const amounts = isPurchase
    ? { [texts.price]: format(payment.price), [texts.tax]: format(payment.tax) }
    : { [texts.lateFee]: format(payment.lateFee), [texts.serviceFee]: format(payment.serviceFee) };
  const rows = Object.entries({
    [texts.date]: parseDate(date),
    [texts.description]: description,
    [texts.location]: location,
    [texts.method]: method,
    ...amounts,
    [texts.paid]: format(paid),
  });
  return (
    <PaymentScreen title={texts.transactionDetail}>
      <ScrollView contentContainerStyle={styles.content}>
        <AnimatedLabel accessibilityRole="header" style={[styles.heading, allowTotalRedesign && styles.redesigned]}>
          {isPurchase ? texts.inClubTransaction : texts.membershipDue}
        </AnimatedLabel>
        {rows.map(([title, value]) => value && <PaymentHistoryInfoItem key={title} title={title} value={value} />)}
      </ScrollView>
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({
  content: { ...column, paddingVertical: 16 },
  heading: { padding: 16, fontSize: 17, fontWeight: '700', color: colorTable.colors.dark },
  redesigned: { fontSize: 22, fontWeight: '800' },
});
