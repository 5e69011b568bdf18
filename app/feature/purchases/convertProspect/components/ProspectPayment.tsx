/*
 * Shows one row for a payment method, either as an invitation to add one or as the method already
 * entered. The row keeps nothing itself: a press dispatches `addProspectPaymentMethodAction` in
 * both cases, and the result arrives later through the `transaction` prop. The icon and the text
 * are derived from the account type in that transaction.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { isBankAccount } from '@/feature/purchases/convertProspect/request';
import type { ProspectTransaction } from '@/feature/purchases/convertProspect/types';
import { addProspectPaymentMethodAction } from '@/feature/purchases/paymentInfo/actions';
import { getCardIcon, paymentInfoImages } from '@/feature/purchases/paymentInfo/images';
import type { ProspectPayment as Purpose } from '@/feature/purchases/paymentInfo/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { accountNumber, addCard, addPaymentMethod, checkingAccount, onlyCard, savingAccount } = strings.convertProspect;
const { ADD_BUTTON, LIST_ITEM_BUTTON } = TEST_ID.PAYMENT_METHOD;

/** Maps the pay page's names for card brands to the names that stored cards have. */
const brands: Record<string, string | undefined> = {
  visacredit: 'Visa',
  amex: 'American Express',
  mastercredit: 'MasterCard',
  discovercredit: 'Discover',
};

type Props = {
  /**
   * Selects the wording and is passed on with the action: `recurring` invites to add a payment
   * method, any other purpose to add a card.
   */
  type: Purpose;
  /** The payment method that the guest has entered. */
  transaction?: ProspectTransaction;
  /** The kinds of payment method that the plan accepts. */
  accepted?: string;
};

/** Lets the guest enter a payment method, or replace the one that was entered. */
export const ProspectPayment = ({ type, transaction, accepted }: Props) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const linkColor = getButtonLinkTextColor(useTheme());
  // Lower case matches the keys of `brands`, so `VisaCredit` finds "Visa". Without a transaction
  // or a result this is an empty string, which has no entry there, and the icon is then chosen
  // without a brand.
  const detail = transaction?.result?.detailAccountType?.toLowerCase() ?? '';
  // The check for `undefined` comes first because `isBankAccount` needs a transaction. Without one
  // the row uses the card icon.
  const isBank = transaction !== undefined && isBankAccount(transaction);
  const nameEntered = () => {
    // `accountNumber` is a fixed text from `strings`, not the guest's number. It stands in for a
    // card type that `brands` doesn't list.
    if (!isBank) return brands[detail] ?? accountNumber;
    // Only `eftsavings` counts as savings. Every other bank type, also a missing one, is named a
    // checking account.
    return detail === 'eftsavings' ? savingAccount : checkingAccount;
  };
  const add = type === 'recurring' ? addPaymentMethod : addCard;
  return (
    <Touchable
      accessibilityRole="button"
      onPress={() => dispatch(addProspectPaymentMethodAction({ type, paymentMethod: accepted }))}
      style={styles.row}
      testID={getTestID(transaction ? LIST_ITEM_BUTTON : ADD_BUTTON)}
    >
      <Image
        source={isBank ? paymentInfoImages.bank : getCardIcon(brands[detail], allowTotalRedesign)}
        style={styles.icon}
      />
      <View style={styles.texts}>
        <AnimatedLabel style={[styles.text, !transaction && { color: linkColor }]}>
          {transaction ? nameEntered() : add}
        </AnimatedLabel>
        {!transaction && type === 'dueToday' && <AnimatedLabel style={styles.note}>{onlyCard}</AnimatedLabel>}
      </View>
      <ListRightArrow />
    </Touchable>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  icon: { width: 48, height: 34 },
  texts: { flex: 1 },
  text: { fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: dark },
  note: { fontSize: 13, lineHeight: 18, color: gray3 },
});
