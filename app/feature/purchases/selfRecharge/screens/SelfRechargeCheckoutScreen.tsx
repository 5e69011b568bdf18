import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { formatCurrencyValue } from '@/common/money/money';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MembershipFrame } from '@/feature/purchases/membership/components/MembershipFrame';
import { addXOLPaymentMethod, getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import { useForgetPicked } from '@/feature/purchases/paymentInfo/components/useForgetPicked';
import { useObstacle } from '@/feature/purchases/paymentInfo/components/useObstacle';
import { areMethodsMissing } from '@/feature/purchases/paymentInfo/selectors';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import { previewPurchaseService, xolPurchaseSelfRechargeService } from '@/feature/purchases/selfRecharge/actions';
import { previewRequestOf, purchaseRequestOf } from '@/feature/purchases/selfRecharge/requests';
import {
  getFetchStatus,
  hasPaymentError,
  isProcessingPayment,
  selectedCreditCard,
  selectedServicePaymentInformation,
  shouldShowNullScreen,
} from '@/feature/purchases/selfRecharge/selectors';
import { getTotal } from '@/feature/purchases/selfRecharge/servicePackages';
import { GoodsCard } from '@/feature/purchases/shop/components/GoodsCard';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import { PaymentBox } from '@/feature/purchases/shop/components/PaymentBox';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.selfRechargeStrings;
const { XOLSelfRechargeCheckoutScreen } = PaymentMethodPickerScreens;

/** The card that will be charged, with a button to select another one. */
const PaymentInformation = () => {
  const dispatch = useDispatch();
  const card = useAppSelector(selectedCreditCard);
  const isMissing = useAppSelector(areMethodsMissing);
  const choose = () =>
    dispatch(
      navigateTo(RouteNames.PaymentMethodPicker, {
        screenType: XOLSelfRechargeCheckoutScreen,
        selectedId: card?.accountInfoId,
      }),
    );
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <AnimatedLabel accessibilityRole="header" style={styles.title}>
          {texts.paymentInformation.toUpperCase()}
        </AnimatedLabel>
        <LinkButton
          onPress={() => dispatch(addXOLPaymentMethod(XOLSelfRechargeCheckoutScreen))}
          text={texts.addCreditCard}
        />
      </View>
      <PaymentBox>
        {card ? (
          <PaymentMethodItem onPress={choose} paymentMethod={card} showChangeLabel />
        ) : (
          <AnimatedLabel style={styles.none}>{isMissing ? '' : texts.noCreditCard}</AnimatedLabel>
        )}
      </PaymentBox>
      {useAppSelector(hasPaymentError) && <AnimatedLabel style={styles.error}>{texts.paymentError}</AnimatedLabel>}
    </View>
  );
};

/** The checkout for sessions. After the payment, it books the appointment or class. */
export const SelfRechargeCheckoutScreen = ({
  route: { params },
}: ScreenProps<'SelfRechargeCheckout' | 'SelfRechargeCheckoutReimagine'>) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const clientID = useAppSelector(User.id);
  const card = useAppSelector(selectedCreditCard);
  const preview = useAppSelector(selectedServicePaymentInformation);
  const isLoading = useAppSelector(getFetchStatus) === Status.Loading;
  const isPaying = useAppSelector(isProcessingPayment);
  const hasNothing = useAppSelector(shouldShowNullScreen);
  const obstacle = useObstacle(card);
  useForgetPicked(XOLSelfRechargeCheckoutScreen);
  const { eventType, externalEventTypeID, name, paymentType, price, saleItemID, sessionQuantity, ...wanted } = params;

  const load = useCallback(() => {
    dispatch(previewPurchaseService(previewRequestOf({ saleItemID, sessionQuantity })));
  }, [dispatch, saleItemID, sessionQuantity]);
  useEffect(load, [load]);
  useEffect(() => void dispatch(inPlace(getXOLPaymentMethods())), [dispatch]);

  const pay = () => {
    if (!card) return;
    const { appointmentTime, eventID, externalApplicationID, externalTrainerID, levelID } = wanted;
    dispatch(
      xolPurchaseSelfRechargeService(purchaseRequestOf({ saleItemID, sessionQuantity }, card), {
        appointmentTime,
        clientID,
        eventID,
        externalApplicationID,
        externalAppointmentTypeID: externalEventTypeID,
        externalTrainerID,
        filterTitle: eventType,
        levelID,
        serviceName: name,
      }),
    );
  };
  const total = getTotal({ price, count: sessionQuantity });
  return (
    <MembershipFrame
      button={{ text: texts.payAndBook, onPress: pay, disabled: !card || !preview, obstacle }}
      isBusy={isLoading || isPaying}
      title={texts.checkoutTitle}
    >
      {hasNothing ? (
        !isLoading && <NullScreen onRetry={load} type={NullScreen.Type.SomethingWentWrong} />
      ) : (
        <>
          <GoodsCard name={allowTotalRedesign ? name : name.toUpperCase()}>
            <AnimatedLabel style={goodsText.small}>
              {(allowTotalRedesign ? texts.sessionsReimagine : texts.sessions)(sessionQuantity)}
            </AnimatedLabel>
            <AnimatedLabel style={goodsText.price}>
              {texts.price(formatCurrencyValue(total), paymentType)}
            </AnimatedLabel>
          </GoodsCard>
          <PaymentInformation />
          {preview && (
            <AnimatedLabel style={styles.disclaimer}>
              {texts.finalPriceDisclaimer(formatCurrencyValue(preview.taxedFinalPrice))}
            </AnimatedLabel>
          )}
        </>
      )}
    </MembershipFrame>
  );
};

const { dark, gray3, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  section: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  title: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: dark },
  none: { paddingVertical: 20, fontSize: 15, color: gray3 },
  error: { fontSize: 14, lineHeight: 20, color: inputError },
  disclaimer: { fontSize: 13, lineHeight: 18, textAlign: 'center', color: gray3 },
});
