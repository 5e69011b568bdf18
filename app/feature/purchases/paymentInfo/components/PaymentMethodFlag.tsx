/*
 * Turns the two booleans of a payment method into small outlined labels. If neither is set,
 * nothing is rendered, not even an empty row, so a parent that uses `gap` adds no space for it.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * `oneTime` belongs to `isCardOnFile` and `membership` to `isPrimary`. A method with both shows
 * two labels, the one-time label first.
 */
const { membership, oneTime } = strings.paymentInfoXOL;

/** A label for something that the payment method pays for. */
export const PaymentMethodFlag = ({ text }: { text?: string }) =>
  text ? (
    <View style={styles.flag}>
      <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
    </View>
  ) : null;

/** Labels for everything that the payment method pays for. */
export const PaymentMethodFlags = ({ isCardOnFile, isPrimary }: Partial<StoredPaymentMethod>) =>
  isCardOnFile || isPrimary ? (
    <View style={styles.row}>
      {isCardOnFile && <PaymentMethodFlag text={oneTime} />}
      {isPrimary && <PaymentMethodFlag text={membership} />}
    </View>
  ) : null;

const { gray3, gray17 } = colorTable.colors;

/**
 * `flexWrap` moves the second label to a new line when both don't fit side by side.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 5 },
  flag: {
    minHeight: 20,
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: gray17,
  },
  text: { fontSize: 11, fontWeight: '500', color: gray3 },
});
