import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { useLoadMembership } from '@/feature/purchases/membership/components/overview/useLoadMembership';
import { isChangeMembershipPlanAllowed } from '@/feature/purchases/membership/selectors';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { fetchSelfRechargeServices } from '@/feature/purchases/selfRecharge/actions';
import { FlatListHeaderMenu } from '@/feature/purchases/selfRecharge/components/FlatListHeaderMenu';
import { SelfRechargeItem } from '@/feature/purchases/selfRecharge/components/SelfRechargeItem';
import { getFetchStatus, getServices } from '@/feature/purchases/selfRecharge/selectors';
import type { ShopServicePackage } from '@/feature/purchases/selfRecharge/types';
import { NoContent } from '@/ui/loading/NoContent';
import { CloseButton } from '@/ui/navbar/BackButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const keyOf = ({ saleItemID }: ShopServicePackage) => saleItemID;

const Heading = ({ serviceName }: { serviceName: string }) => (
  <View style={styles.heading}>
    <AnimatedLabel accessibilityRole="header" style={styles.title}>
      {serviceName}
    </AnimatedLabel>
    <AnimatedLabel style={styles.reason}>{strings.selfRechargeStrings.noCredits}</AnimatedLabel>
    {useAppSelector(isChangeMembershipPlanAllowed) && <FlatListHeaderMenu />}
  </View>
);

/** Offers sessions for an appointment or class that couldn't be booked because the member has no sessions left. */
export const SelfRechargeScreen = ({
  route: { params },
}: ScreenProps<'SelfRechargeScreen' | 'SelfRechargeScreenReimagine'>) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const clientID = useAppSelector(User.id);
  const { headerTitle, serviceName, ...wanted } = params;
  const { externalApplicationID, externalEventTypeID, externalTrainerID, levelID } = wanted;
  const load = useCallback(() => {
    const data = { externalApplicationID, externalEventTypeID, externalTrainerID, clientID, levelID };
    dispatch(fetchSelfRechargeServices(data));
  }, [clientID, dispatch, externalApplicationID, externalEventTypeID, externalTrainerID, levelID]);
  useEffect(load, [load]);
  // Loads the membership, because it says whether the member can change to another plan.
  useLoadMembership();

  const select = ({ defaultQuantity, price, saleItemID }: ShopServicePackage) => {
    const { SelfRechargeCheckout, SelfRechargeCheckoutReimagine } = RouteNames;
    dispatch(
      navigateTo(allowTotalRedesign ? SelfRechargeCheckoutReimagine : SelfRechargeCheckout, {
        ...wanted,
        eventType: headerTitle,
        name: serviceName,
        paymentType: allowTotalRedesign ? 'One time payment' : 'One-time',
        price,
        saleItemID,
        sessionQuantity: defaultQuantity,
      }),
    );
    dispatch(qlUsageThrowEvent(EVENT_ACTION.XOL_IN_APP_PURCHASE_BUY));
  };
  const close = <CloseButton />;
  return (
    <PaymentScreen
      header={allowTotalRedesign ? { headerLeft: undefined, headerRight: close } : { headerLeft: close }}
      title={headerTitle}
    >
      <FlatList
        contentContainerStyle={styles.list}
        data={useAppSelector(getServices)}
        keyExtractor={keyOf}
        ListEmptyComponent={
          <NoContent
            empty={<NullScreen type={NullScreen.Type.NoSelfRechargeServices} />}
            onRetry={load}
            status={useAppSelector(getFetchStatus)}
          />
        }
        ListHeaderComponent={<Heading serviceName={serviceName} />}
        renderItem={({ item }) => <SelfRechargeItem onPress={() => select(item)} service={item} />}
      />
    </PaymentScreen>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  list: { ...column, flexGrow: 1, gap: 16, padding: 16 },
  heading: { gap: 12 },
  title: { fontSize: 20, lineHeight: 26, fontWeight: '500', textAlign: 'center', color: dark },
  reason: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: gray3 },
});
