/*
 * Lists the membership's type, term, down payment and renewal, with a notice above them while a
 * cancellation is pending and the link to stop the renewal below. The data comes from the store,
 * so the block needs no props and shows nothing without a membership. The rows are built as data
 * first and filtered while rendering.
 */
import { StyleSheet, View } from 'react-native';
import { CurrencyCodes, formatCurrency } from '@/common/money/money';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { CancelAutoRenew } from '@/feature/purchases/membership/components/overview/CancelAutoRenew';
import { formatDateToLocal, getAutoRenew } from '@/feature/purchases/membership/overview';
import { getMembership } from '@/feature/purchases/membership/selectors';
import { MembershipStatus } from '@/feature/purchases/membership/types';
import { PaymentHistoryInfoItem } from '@/feature/purchases/paymentInfo/components/PaymentHistoryInfoItem';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.membership;

/** The terms of the member's agreement. */
export const MembershipDetailsBlock = () => {
  const membership = useAppSelector(getMembership);
  const known = useAppSelector(currencies);
  if (!membership) return null;
  const { agreementTerm, downPayment, lastAccessDate, membershipStatus, membershipType } = membership;
  // Needs both the status and the date, because the notice contains the date. A last access date
  // alone doesn't bring it up.
  const isEnding = lastAccessDate && membershipStatus === MembershipStatus.PendingCancellation;
  // An empty value leaves its row out, so a down payment of 0 or none shows no row. The titles
  // also serve as React keys and must differ.
  const rows = [
    { title: texts.membershipType, value: capitalizeFirstLetterOfString(membershipType) },
    { title: texts.agreementTerm, value: capitalizeFirstLetterOfString(agreementTerm) },
    { title: texts.downPayment, value: downPayment ? formatCurrency(known, downPayment, CurrencyCodes.usd) : '' },
    { title: texts.autoRenew, value: getAutoRenew(membership) },
  ];
  return (
    <View style={styles.block}>
      {isEnding && (
        <AnimatedLabel style={styles.note}>
          {texts.cancel.processingMessage(formatDateToLocal(lastAccessDate))}
        </AnimatedLabel>
      )}
      {rows.map(({ title, value }) => !!value && <PaymentHistoryInfoItem key={title} title={title} value={value} />)}
      <CancelAutoRenew />
    </View>
  );
};

/**
 * The negative margin widens the block by 16 on both sides; the note adds 16 of padding, so its
 * text stays where it would be without the margin.
 */
const styles = StyleSheet.create({
  block: { marginHorizontal: -16 },
  note: { paddingBottom: 16, paddingHorizontal: 16, fontSize: 15, lineHeight: 22, color: colorTable.colors.inputError },
});
