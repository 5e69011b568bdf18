import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { CardExpirationStatus } from '@/feature/purchases/paymentInfo/types';
import { buttonIcons } from '@/ui/buttons/images';

type Props = { type?: CardExpirationStatus; paymentFailed?: boolean };

/** A warning icon for a payment method that can't be charged, or soon can't. */
export const PaymentMethodStatusIcon = ({ type = CardExpirationStatus.VALID, paymentFailed = false }: Props) =>
  paymentFailed || type !== CardExpirationStatus.VALID ? (
    <Image source={buttonIcons.warning} style={styles.icon} />
  ) : null;

const styles = StyleSheet.create({
  icon: { width: 18, height: 18, tintColor: colorTable.colors.inputError },
});
