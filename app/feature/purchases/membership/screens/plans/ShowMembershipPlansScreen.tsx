import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  fetchMoreMembershipPlansAction,
  getMembershipPlansAction,
  saveCreditCardForDuesToday,
  saveCreditCardForRecurringPayments,
  savePromoCode,
} from '@/feature/purchases/membership/actions';
import { CurrentMembershipPlan } from '@/feature/purchases/membership/components/plans/CurrentMembershipPlan';
import { OtherMembershipPlan } from '@/feature/purchases/membership/components/plans/OtherMembershipPlan';
import { PromoCode } from '@/feature/purchases/membership/components/plans/PromoCode';
import { useLeavePlans } from '@/feature/purchases/membership/components/plans/useLeavePlans';
import type { MembershipPlan } from '@/feature/purchases/membership/types';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { PagedList } from '@/ui/list/PagedList';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { membershipPlansTitle, optionalPlansText } = strings.membershipPlanManagement;

const keyOf = ({ planId }: MembershipPlan) => planId;
const drawPlan = ({ item }: { item: MembershipPlan }) => <OtherMembershipPlan memberShipPlan={item} />;

/** The plans that a member can change to, or that a guest can join on. */
export const ShowMembershipPlansScreen = () => {
  const dispatch = useDispatch();
  const { currentMembershipPlan, inProgress, membershipPlans, morePlansInProgress, promoCode } = useAppSelector(
    ({ membership }) => membership,
  );
  // After a kill the app may reopen a checkout above this screen. A reload of the list could remove the plan of that checkout,
  // so waits until this screen is in front.
  const isInFront = useIsInFront();
  const [isSeen, setSeen] = useState(isInFront);
  if (isInFront && !isSeen) setSeen(true);
  const { isAsked, leave } = useLeavePlans(isSeen);
  useEffect(() => {
    if (!isSeen) return;
    // Before the promo code is removed: with one, the plans on the phone aren't shown until the new ones arrive.
    dispatch(inPlace(getMembershipPlansAction()));
    // Neither the promo code nor the payment methods of an earlier visit apply to this one.
    dispatch(savePromoCode());
    dispatch(saveCreditCardForDuesToday());
    dispatch(saveCreditCardForRecurringPayments());
  }, [dispatch, isSeen]);

  const load = () => dispatch(getMembershipPlansAction(promoCode));
  return (
    <PaymentScreen header={{ headerLeft: <BackButton onPress={leave} /> }} title={membershipPlansTitle}>
      <BackHardwareHandler
        onBack={() => {
          if (isAsked) leave();
          return isAsked;
        }}
      />
      <PagedList
        contentContainerStyle={styles.list}
        data={membershipPlans}
        empty={inProgress ? null : <NullScreen onRetry={load} type={NullScreen.Type.Data} />}
        keyExtractor={keyOf}
        ListHeaderComponent={
          <View style={styles.head}>
            {currentMembershipPlan && <CurrentMembershipPlan currentPlan={currentMembershipPlan} />}
            <PromoCode />
            <AnimatedLabel accessibilityRole="header" style={styles.title}>
              {optionalPlansText}
            </AnimatedLabel>
          </View>
        }
        onNextPage={() => dispatch(fetchMoreMembershipPlansAction())}
        onRefresh={load}
        renderItem={drawPlan}
        status={morePlansInProgress ? Status.LoadingMore : Status.Success}
      />
      <FullScreenLoader inProgress={inProgress} />
    </PaymentScreen>
  );
};

const styles = StyleSheet.create({
  list: { ...column, gap: 16, padding: 16 },
  head: { gap: 16 },
  title: { fontSize: 14, fontWeight: 'bold', paddingTop: 8 },
});
