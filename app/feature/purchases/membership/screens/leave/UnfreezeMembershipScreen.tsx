import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { CurrencyCodes, formatCurrency } from '@/common/money/money';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { unfreezeMembership } from '@/feature/purchases/membership/actions';
import { DetailsItem } from '@/feature/purchases/membership/components/leave/DetailsItem';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { formatFreezeDate } from '@/feature/purchases/membership/freeze';
import { unfreezeDetails } from '@/feature/purchases/membership/selectors';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';

const { freeze: texts, moreMenu, nextPaymentAmount, nextPaymentDate } = strings.membership;

/** Shows the dates and the next payment before the member ends the freeze. */
export const UnfreezeMembershipScreen = () => {
  const dispatch = useDispatch();
  const details = useAppSelector(unfreezeDetails);
  const known = useAppSelector(currencies);
  const rows: [label: string, text?: string][] = details
    ? [
        [texts.startDate, formatFreezeDate(details.freezeStartDate)],
        [texts.endDate, formatFreezeDate(details.freezeEndDate)],
        [texts.unfreezeDate, formatFreezeDate(details.unfreezeDate)],
        [
          nextPaymentAmount,
          details.nextPayment ? formatCurrency(known, details.nextPayment, CurrencyCodes.usd) : undefined,
        ],
        [nextPaymentDate, formatFreezeDate(details.nextPaymentDate)],
      ]
    : [];
  return (
    <MembershipFrame
      button={{ text: texts.unfreeze, onPress: () => dispatch(unfreezeMembership()), disabled: !details }}
      title={moreMenu.unfreezeMembership}
    >
      <View>{rows.map(([label, text]) => text && <DetailsItem key={label} label={label} text={text} />)}</View>
    </MembershipFrame>
  );
};
