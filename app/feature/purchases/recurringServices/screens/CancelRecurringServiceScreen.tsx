import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { showPromt } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getCardForClubAccount } from '@/feature/purchases/makePayment/selectors';
import { PickerItem } from '@/feature/purchases/membership/components/leave/PickerItem';
import { addXOLPaymentMethod, getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { useForgetPicked } from '@/feature/purchases/paymentInfo/components/useForgetPicked';
import { useObstacle } from '@/feature/purchases/paymentInfo/components/useObstacle';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import { cancelRecurringService } from '@/feature/purchases/recurringServices/actions';
import { DetailsItem } from '@/feature/purchases/recurringServices/components/DetailsItem';
import { ServiceFrame } from '@/feature/purchases/recurringServices/components/ServiceFrame';
import type { CancellationReason } from '@/feature/purchases/recurringServices/types';
import { useRecurringServiceDetails } from '@/feature/purchases/recurringServices/useRecurringServiceDetails';
import { PaymentBox } from '@/feature/purchases/shop/components/PaymentBox';
import { PaymentRow } from '@/feature/purchases/shop/components/PaymentRow';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.recurringServiceStrings;
const { XOLMakeAPaymentCheckoutScreen } = PaymentMethodPickerScreens;

/** The card that pays the cancellation fee. */
const PaymentMethod = () => {
  const dispatch = useDispatch();
  const card = useAppSelector(getCardForClubAccount);
  useEffect(() => void dispatch(inPlace(getXOLPaymentMethods())), [dispatch]);
  const choose = () =>
    dispatch(
      navigateTo(RouteNames.PaymentMethodPicker, {
        screenType: XOLMakeAPaymentCheckoutScreen,
        selectedId: card?.accountInfoId,
      }),
    );
  return (
    <View style={styles.method}>
      <View style={styles.head}>
        <AnimatedLabel accessibilityRole="header" style={styles.title}>
          {texts.defaultPayment}
        </AnimatedLabel>
        <LinkButton
          onPress={() => dispatch(addXOLPaymentMethod(XOLMakeAPaymentCheckoutScreen))}
          text={texts.addPaymentMethod}
          textStyle={styles.link}
        />
      </View>
      <PaymentBox>
        <PaymentRow
          onPress={choose}
          paymentMethod={card}
          testID={TEST_ID.XOL_CANCEL_RECURRING_SERVICE.ONE_TIME_PAYMENT_SELECT_CARD}
        />
      </PaymentBox>
    </View>
  );
};

/** Asks for the reason, shows the cost, and cancels the service. */
export const CancelRecurringServiceScreen = ({ route: { params } }: ScreenProps<'CancelRecurringServiceScreen'>) => {
  const { recurringServiceId } = params;
  const dispatch = useDispatch();
  const service = useRecurringServiceDetails(recurringServiceId);
  const card = useAppSelector(getCardForClubAccount);
  const [reason, setReason] = useState<CancellationReason>();
  const obstacle = useObstacle(card);
  useForgetPicked(XOLMakeAPaymentCheckoutScreen);
  const cancel = ({ id: reasonCode }: CancellationReason) =>
    dispatch(
      cancelRecurringService({
        recurringServiceId,
        reasonCode,
        ...(service.isCancelAmount && { accountInfoId: card?.accountInfoId }),
      }),
    );
  const ask = () =>
    reason &&
    dispatch(
      showPromt(texts.cancelRecurringServiceAlertTitle, undefined, [
        { text: texts.cancel, style: 'cancel' },
        { text: texts.yes, style: 'destructive', onPress: () => cancel(reason) },
      ]),
    );
  return (
    <ServiceFrame
      button={{
        text: texts.cancelRecurringServiceLabel,
        onPress: ask,
        disabled: !reason || (service.isCancelAmount && !card),
        obstacle: service.isCancelAmount ? obstacle : undefined,
      }}
      isUnsaved={reason !== undefined}
      service={service}
      title={texts.cancelRecurringService}
    >
      <PickerItem
        chosen={reason}
        isRequired={!reason}
        label={texts.reasonForCancellation}
        nameOf={({ name }) => name}
        onChoose={setReason}
        prompt={texts.selectReason}
        testID={TEST_ID.MEMBERSHIP.OPEN_CANCEL_REASONS}
        values={service.reasons}
      />
      <PaymentBox title={texts.payment}>
        <DetailsItem isLast label={texts.cancelFees} value={service.cancelAmountText} />
      </PaymentBox>
      {service.isCancelAmount && <PaymentMethod />}
    </ServiceFrame>
  );
};

const styles = StyleSheet.create({
  method: { gap: 12 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: colorTable.colors.dark },
  link: { fontSize: 15 },
});
