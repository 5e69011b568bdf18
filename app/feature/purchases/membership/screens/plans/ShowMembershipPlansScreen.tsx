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
  // Loads the plans only when this screen is in front. After a kill the app may reopen on a checkout in front of it, and a new
  // list could lack the plan of that checkout.
  const isInFront = useIsInFront();
  const [isSeen, setSeen] = useState(isInFront);
  if (isInFront && !isSeen) setSeen(true);
  const { isAsked, leave } = useLeavePlans(isSeen);
  useEffect(() => {
    if (!isSeen) return;
    // Must be dispatched before the promo code is removed. Otherwise the plans for that code would count as the normal list and
    // stay visible during the load.
    dispatch(inPlace(getMembershipPlansAction()));
    // Clears the promo code and the payment methods that were selected at an earlier visit.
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
