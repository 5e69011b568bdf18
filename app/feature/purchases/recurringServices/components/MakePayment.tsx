import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { DetailsItem } from '@/feature/purchases/recurringServices/components/DetailsItem';
import { PaymentBox } from '@/feature/purchases/shop/components/PaymentBox';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';

const { cMemberChargesPastDue, makeAPayment, memberChargesPastDue, payment } = strings.recurringServiceStrings;

/** The overdue amount, with a button to pay it. */
export const MakePayment = ({ pastDue, pastDueText }: { pastDue: number; pastDueText: string }) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const pay = () =>
    dispatch(
      navigateTo(allowTotalRedesign ? RouteNames.MakePaymentReimagine : RouteNames.MakePayment, {
        overdueAmount: toCents(pastDue),
      }),
    );
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  return (
    <PaymentBox title={payment}>
      <DetailsItem
        isLast
        label={allowTotalRedesign ? cMemberChargesPastDue : memberChargesPastDue}
        value={pastDueText}
      />
      <Button buttonStyle={style} onPress={pay} text={makeAPayment} />
    </PaymentBox>
  );
};

const style = { marginVertical: 16 };
