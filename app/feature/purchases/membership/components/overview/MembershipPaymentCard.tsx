/*
 * Shows a member what is to be paid, with the overdue amount, the next due date and a button that
 * goes to the payment. The store supplies the membership and the currencies, and three texts
 * derived from them, pastDue, next and total, decide which parts appear. Without a total, for
 * instance when there is no membership, the whole card stays away.
 */
import { StyleSheet, View } from 'react-native';
import { CurrencyCodes, formatAmountByCurrency } from '@/common/money/money';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_ACTION } from '@/core/usage/types';
import { useGoToPayment } from '@/feature/purchases/makePayment/components/useGoToPayment';
import { getMembership } from '@/feature/purchases/membership/selectors';
import { parseDate } from '@/feature/purchases/paymentInfo/history';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import { ListDivider } from '@/ui/list/ListDivider';
import { getButtonPrimaryBackgroundColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.membership;

/** The amounts due and their dates. */
export const MembershipPaymentCard = () => {
  const backgroundColor = getButtonPrimaryBackgroundColor(useTheme());
  const membership = useAppSelector(getMembership);
  const known = useAppSelector(currencies);
  const pay = useGoToPayment(EVENT_ACTION.XOL_VIEW_MAKE_PAYMENT_PROFILE);
  // An absent membership leaves the fields undefined, which ends in the null return below instead
  // of an error.
  const { isPrimaryMember, nextPayment, nextPaymentDate, overdueAmount } = membership ?? {};
  const format = (amount?: number) => formatAmountByCurrency(known, amount ?? 0, CurrencyCodes.usd);
  // Only the primary member sees an overdue amount; for others the card is built from the next
  // payment alone. The comparison with undefined lets 0 through, so a primary member with nothing
  // overdue still gets the row, with a zero amount.
  const pastDue = isPrimaryMember && overdueAmount !== undefined ? format(overdueAmount) : undefined;
  // A next payment counts only together with its date; an amount of 0 is accepted.
  const next = nextPayment !== undefined && nextPaymentDate ? format(nextPayment) : undefined;
  // The amount to pay: the overdue amount or, if nothing is overdue, the next payment.
  const total = overdueAmount && pastDue ? pastDue : (next ?? pastDue);
  // For a primary member, 40 overdue and 60 next give a total of 40; 0 overdue and 60 next give
  // 60; 0 overdue and no next payment give the formatted 0. For another member, 40 overdue and no
  // next payment leave no total, so no card.
  if (!total) return null;
  // In the last row, the view on the left stays even without a date, because space-between needs
  // two children to keep the total at the right edge.
  return (
    <View>
      <AnimatedLabel accessibilityRole="header" style={styles.title}>
        {texts.payment}
      </AnimatedLabel>
      <View style={styles.card}>
        {pastDue && (
          <>
            <View style={styles.row}>
              <AnimatedLabel style={styles.text}>{capitalizeFirstLetterOfString(texts.amountPastDue)}</AnimatedLabel>
              <AnimatedLabel style={styles.text}>{pastDue}</AnimatedLabel>
            </View>
            <ListDivider />
          </>
        )}
        <View style={styles.row}>
          <View>
            {next && nextPaymentDate && (
              <>
                <AnimatedLabel style={styles.text}>{parseDate(nextPaymentDate)}</AnimatedLabel>
                <AnimatedLabel style={styles.caption}>{texts.dueDate}</AnimatedLabel>
              </>
            )}
          </View>
          <View style={styles.total}>
            <AnimatedLabel style={styles.amount}>{total}</AnimatedLabel>
            <AnimatedLabel style={styles.caption}>{texts.totalPayment}</AnimatedLabel>
          </View>
        </View>
        <XolStyledButton
          buttonStyle={{ backgroundColor }}
          onPress={pay}
          testID={TEST_ID.MAKE_PAYMENT.MAKE_A_PAYMENT_BUTTON}
          text={texts.makeAPayment.toUpperCase()}
        />
      </View>
    </View>
  );
};

const { dark, gray3, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  title: { marginBottom: 8, fontSize: 17, fontWeight: 'bold', color: dark },
  card: { gap: 16, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: lightGray },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  total: { alignItems: 'flex-end' },
  text: { fontSize: 15, color: dark },
  amount: { fontSize: 17, fontWeight: 'bold', color: dark },
  caption: { marginTop: 2, fontSize: 13, color: gray3 },
});
