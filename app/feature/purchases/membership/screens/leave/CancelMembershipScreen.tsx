import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { getMakePaymentCreditCard } from '@/feature/purchases/makePayment/selectors';
import { selfCancel } from '@/feature/purchases/membership/actions';
import { isTotalDuePaidUp } from '@/feature/purchases/membership/cancel';
import { PickerItem } from '@/feature/purchases/membership/components/leave/PickerItem';
import { TotalDueToCancel } from '@/feature/purchases/membership/components/leave/TotalDueToCancel';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { PayNow } from '@/feature/purchases/membership/screens/leave/PayNow';
import { cancellationData, getMembership } from '@/feature/purchases/membership/selectors';
import type { CancelReason, MemberCancelDetails } from '@/feature/purchases/membership/types';
import { useForgetPicked } from '@/feature/purchases/paymentInfo/components/useForgetPicked';
import { useObstacle } from '@/feature/purchases/paymentInfo/components/useObstacle';
import { areMethodsOutdated } from '@/feature/purchases/paymentInfo/selectors';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import * as links from '@/platform/links/links';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { showMembershipCancelAlert } from '@/ui/dialogs/alertDialogs';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { AlertLabel } from '@/ui/text/AlertLabel';

const texts = strings.membership.cancel;

const Form = ({ details }: { details: MemberCancelDetails }) => {
  const dispatch = useDispatch();
  const card = useAppSelector(getMakePaymentCreditCard);
  const phoneNumber = useAppSelector((state) => getMembership(state)?.phoneNumber);
  const [reason, setReason] = useState<CancelReason>();
  const [isReasonMissed, setReasonMissed] = useState(false);
  const [wantsToPay, setWantsToPay] = useState(false);
  const isPaidUp = isTotalDuePaidUp(details);
  const obstacle = useObstacle(card);
  const isOutdated = useAppSelector(areMethodsOutdated);
  const isPaying = !isPaidUp && wantsToPay && card !== undefined && !obstacle;

  const cancel = ({ cancelCodeId }: CancelReason) => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.XOL_CANCEL_MEMBERSHIP_CONFIRM));
    const cardId = isPaying ? card.accountInfoId : null;
    dispatch(selfCancel(cancelCodeId, cardId, details.cancellationType ?? '', isPaidUp));
  };
  const submit = () => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.XOL_CANCEL_MEMBERSHIP));
    setReasonMissed(!reason);
    if (reason) showMembershipCancelAlert(() => cancel(reason));
  };
  return (
    <MembershipFrame
      button={{
        text: texts.cancelMembership,
        onPress: submit,
        // Otherwise the member would cancel without paying what they wanted to pay.
        obstacle: !isPaidUp && wantsToPay && !isPaying ? obstacle : undefined,
      }}
      isUnsaved={reason !== undefined}
      title={texts.title}
    >
      <View>
        <TotalDueToCancel title={texts.totalDue} value={details} />
        <PickerItem
          chosen={reason}
          isRequired
          label={texts.reason}
          nameOf={({ name }) => name}
          onChoose={setReason}
          prompt={texts.selectReason}
          testID={TEST_ID.MEMBERSHIP.OPEN_CANCEL_REASONS}
          values={details.cancelReasons}
        />
        {isReasonMissed && !reason && <AlertLabel style={styles.error}>{texts.reasonRequired}</AlertLabel>}
      </View>
      {!isPaidUp && (
        <PayNow
          card={card}
          isChosen={wantsToPay}
          isOutdated={isOutdated}
          obstacle={obstacle}
          onChoose={setWantsToPay}
        />
      )}
      {phoneNumber && (
        <LinkButton
          onPress={() => links.open(`tel:${phoneNumber}`).catch(() => undefined)}
          text={`${strings.membership.phone}: ${phoneNumber}`}
        />
      )}
    </MembershipFrame>
  );
};

/** Shows what a cancellation costs, asks for the reason, and cancels the membership. */
export const CancelMembershipScreen = () => {
  const details = useAppSelector(cancellationData);
  useForgetPicked(PaymentMethodPickerScreens.XOLMakeAPaymentCheckoutScreen);
  return details && <Form details={details} />;
};

const styles = StyleSheet.create({
  error: { fontSize: 13, lineHeight: 20, paddingTop: 8, color: colorTable.colors.inputError },
});
