/*
 * Draws one payment method as a card with its brand, bank name, masked number, holder, expiry date
 * and labels, and a button that calls `onOpenMenu`. `statusOf` gives the status for the warning
 * icon and the message under the card. A feature flag switches between two looks by changing
 * styles, letter case and the mask character, while the order of the parts stays the same.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { cardNumberDisplayText, isCreditCard } from '@/feature/purchases/paymentInfo/cards';
import { PaymentBrandIcon } from '@/feature/purchases/paymentInfo/components/PaymentBrandIcon';
import { PaymentMethodFlags } from '@/feature/purchases/paymentInfo/components/PaymentMethodFlag';
import { PaymentMethodStatusIcon } from '@/feature/purchases/paymentInfo/components/PaymentMethodStatusIcon';
import { statusOf } from '@/feature/purchases/paymentInfo/components/statusOf';
import { CardNumberPlaceholder, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  paymentMethod: StoredPaymentMethod;
  /** Opens the menu with the actions for this payment method. */
  onOpenMenu: () => void;
  /** Whether the last payment with this method failed. */
  paymentFailed?: boolean;
};

/** A member's card or bank account, in the design of a card. */
export const PaymentMethodData = ({ paymentMethod, onOpenMenu, paymentFailed = false }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // `paymentFailed` changes only `message`, not `status`. A card that is valid until 2040 but
  // failed to pay has the status VALID and the failure text, so the icon below needs
  // `paymentFailed` as well to appear.
  const { status, message } = statusOf(paymentMethod, paymentFailed);
  // `buildPaymentMethodData` sets `bankName` only for methods that aren't credit cards, and `type`
  // and the expiry fields only for credit cards. For a card the label with the bank name is thus
  // empty, but it still fills the free width and keeps the menu button at the right edge.
  const { bankName, expMonth, expYear, lastFour, paymentMethodType, type } = paymentMethod;
  // Missing or empty parts are dropped before joining, so "Mia" without a last name gives "Mia"
  // with no space after it. If both are missing, the result is an empty string, on which
  // `toUpperCase` still works.
  const name = [paymentMethod.firstName, paymentMethod.lastName].filter(Boolean).join(' ');
  // For the last four digits "4242", the redesign shows "**** 4242" and the classic look "••••
  // 4242".
  const { dot, star } = CardNumberPlaceholder;
  // The expiry text needs both a month and a year. If either is undefined, `isCardExpired` returns
  // VALID, so the card shows no date and no expiry warning.
  return (
    <View style={styles.container}>
      <View style={[styles.card, !allowTotalRedesign && styles.classic]}>
        <View style={styles.row}>
          <PaymentBrandIcon creditCardType={type} paymentMethodType={paymentMethodType} size="medium" />
          <AnimatedLabel numberOfLines={2} style={styles.wide}>
            {allowTotalRedesign ? capitalizeFirstLetterOfString(bankName) : bankName?.toUpperCase()}
          </AnimatedLabel>
          <ImageButton
            accessibilityLabel={strings.moreMenu.moreOptions}
            hitSlop={8}
            icon={buttonIcons.more}
            onPress={onOpenMenu}
            style={[styles.edit, !allowTotalRedesign && styles.round]}
            testID={TEST_ID.PAYMENT_METHOD.EDIT_BUTTON}
          />
        </View>
        <AnimatedLabel style={allowTotalRedesign ? styles.heading : styles.number}>
          {cardNumberDisplayText(lastFour, allowTotalRedesign ? star : dot)}
        </AnimatedLabel>
        <View style={styles.row}>
          <AnimatedLabel numberOfLines={2} style={styles.wide}>
            {allowTotalRedesign ? name.toUpperCase() : name}
          </AnimatedLabel>
          {isCreditCard(paymentMethod) && expMonth && expYear && (
            <AnimatedLabel style={styles.expiry}>
              {strings.paymentInfoXOL.buildExpirationText(expMonth, expYear)}
            </AnimatedLabel>
          )}
          <PaymentMethodStatusIcon paymentFailed={paymentFailed} type={status} />
        </View>
        <PaymentMethodFlags {...paymentMethod} />
      </View>
      {message && <AnimatedLabel style={styles.message}>{message}</AnimatedLabel>}
    </View>
  );
};

const { dark, gray3, inputError, lightGray, lightGray3, white } = colorTable.colors;

/**
 * `classic` and `round` stand last in their style arrays, so their values win: the card's radius
 * becomes 16 instead of 12, and the button grows from 24 to 32. The minimum height of 196 gives
 * `space-between` room to spread the rows.
 */
const styles = StyleSheet.create({
  container: { width: '100%', maxWidth: 420, alignSelf: 'center', gap: 8 },
  card: {
    gap: 16,
    padding: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: lightGray,
    backgroundColor: white,
  },
  classic: { minHeight: 196, justifyContent: 'space-between', borderRadius: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  wide: { flex: 1, fontSize: 15, color: dark },
  number: { fontSize: 17, color: dark },
  heading: { fontSize: 22, lineHeight: 28, fontWeight: '800', color: dark },
  expiry: { fontSize: 13, color: gray3 },
  edit: { width: 24, height: 24, tintColor: dark },
  round: { width: 32, height: 32, borderRadius: 16, backgroundColor: lightGray3 },
  message: { fontSize: 13, color: inputError },
});
