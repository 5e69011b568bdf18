/*
 * Shows a payment method as a pressable row that works either as a button or as a choice in a
 * list. `isSelected` decides which: if it is left out, the row is a button with an arrow, and with
 * true or false it is a radio button. `statusOf` is called without a failed payment, so only a
 * card's expiry date can bring up the warning icon and the message here.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { cardNumberDisplayText, isCreditCard } from '@/feature/purchases/paymentInfo/cards';
import { PaymentBrandIcon } from '@/feature/purchases/paymentInfo/components/PaymentBrandIcon';
import { PaymentMethodFlags } from '@/feature/purchases/paymentInfo/components/PaymentMethodFlag';
import { PaymentMethodStatusIcon } from '@/feature/purchases/paymentInfo/components/PaymentMethodStatusIcon';
import { statusOf } from '@/feature/purchases/paymentInfo/components/statusOf';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID } from '@/ui/kit/testID/testID';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { RadioButton } from '@/ui/list/selectable/RadioButton';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  paymentMethod: StoredPaymentMethod;
  /**
   * Without a handler the row can't be pressed, but it isn't dimmed as it is with `disabled`.
   */
  onPress?: () => void;
  /** Also shows the row as disabled. */
  disabled?: boolean;
  /**
   * Has no effect if `isSelected` is given, because the radio button then takes the arrow's place.
   */
  hideArrow?: boolean;
  /** Shows that the card can be replaced by another one. */
  showChangeLabel?: boolean;
  /** For a row in a selection list: whether this row is selected. */
  isSelected?: boolean;
  testID?: string;
};

/** A member's card or bank account as a row of a list. */
export const PaymentMethodItem = ({
  paymentMethod,
  onPress,
  disabled = false,
  hideArrow = false,
  showChangeLabel = false,
  isSelected,
  testID,
}: Props) => {
  const linkColor = getButtonLinkTextColor(useTheme());
  // A method that isn't a credit card gets VALID and no message.
  const { status, message } = statusOf(paymentMethod);
  // Compares with `undefined` instead of testing for truth, because `false` means a choice that
  // isn't selected, which still needs its radio button and role.
  const isChoice = isSelected !== undefined;
  // With `hideArrow` this is `false`, which React renders as nothing.
  const end: ReactNode = isChoice ? <RadioButton selected={isSelected} /> : !hideArrow && <ListRightArrow />;
  // The change label appears only for credit cards, even if `showChangeLabel` is set for a bank
  // account. It has no handler of its own: the whole row has one `onPress`.
  return (
    <Touchable
      accessibilityRole={isChoice ? 'radio' : 'button'}
      aria-checked={isSelected}
      disabled={disabled || !onPress}
      onPress={onPress}
      style={[message && styles.withMessage, disabled && styles.disabled]}
      testID={getTestID(testID)}
    >
      <View style={styles.row}>
        <PaymentBrandIcon
          creditCardType={paymentMethod.type}
          paymentMethodType={paymentMethod.paymentMethodType}
          size="medium"
        />
        <View style={styles.texts}>
          <AnimatedLabel style={styles.number}>{cardNumberDisplayText(paymentMethod.lastFour)}</AnimatedLabel>
          <PaymentMethodFlags {...paymentMethod} />
        </View>
        <PaymentMethodStatusIcon type={status} />
        {showChangeLabel && isCreditCard(paymentMethod) && (
          <AnimatedLabel style={[styles.change, { color: linkColor }]}>{strings.moreMenu.change}</AnimatedLabel>
        )}
        {end}
      </View>
      {message && <AnimatedLabel style={styles.message}>{message}</AnimatedLabel>}
    </Touchable>
  );
};

const { dark, inputError } = colorTable.colors;

/**
 * `texts` takes the free width, which keeps the status icon, the change label and the end element
 * at the right. `disabled` fades the whole row, including its message and radio button.
 */
const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 6 },
  texts: { flex: 1, gap: 4 },
  number: { fontSize: 17, fontWeight: '600', color: dark },
  change: { fontSize: 15 },
  message: { fontSize: 13, color: inputError },
  withMessage: { paddingBottom: 16 },
  disabled: { opacity: 0.3 },
});
