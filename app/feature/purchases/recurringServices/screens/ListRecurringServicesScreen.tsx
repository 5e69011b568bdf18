import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PaymentScreen } from '@/feature/purchases/paymentInfo/components/PaymentScreen';
import { fetchMoreRecurringServices, fetchRecurringServices } from '@/feature/purchases/recurringServices/actions';
import { getListStatus, getRecurringServices } from '@/feature/purchases/recurringServices/selectors';
import type { PurchasedRecurringService } from '@/feature/purchases/recurringServices/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { PagedList } from '@/ui/list/PagedList';
import { nullScreenPictures } from '@/ui/nullScreen/images';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const keyOf = ({ recurringServiceId }: PurchasedRecurringService) => String(recurringServiceId);

const Row = ({ recurringServiceId, serviceItem }: PurchasedRecurringService) => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const open = () => dispatch(navigateTo(RouteNames.DetailRecurringScreen, { recurringServiceId }));
  return (
    <View>
      <Touchable
        accessibilityRole="button"
        onPress={open}
        style={styles.row}
        testID={getTestID(TEST_ID.XOL_CANCEL_RECURRING_SERVICE.LIST_ITEM)}
      >
        <AnimatedLabel style={[styles.name, allowTotalRedesign && styles.medium]}>{serviceItem}</AnimatedLabel>
        <ListRightArrow />
      </Touchable>
      <ListDivider offset={16} />
    </View>
  );
};

const drawRow = ({ item }: { item: PurchasedRecurringService }) => <Row {...item} />;

const Empty = () => (
  <View style={styles.empty}>
    <Image source={nullScreenPictures.purchase} />
    <AnimatedLabel style={styles.emptyText}>{strings.recurringServiceStrings.emptyText}</AnimatedLabel>
  </View>
);

/** The list of a member's recurring services. */
export const ListRecurringServicesScreen = () => {
  const dispatch = useDispatch();
  const load = () => dispatch(fetchRecurringServices());
  useEffect(() => void dispatch(inPlace(fetchRecurringServices())), [dispatch]);
  return (
    <PaymentScreen title={strings.moreMenu.recurringServices}>
      <PagedList
        contentContainerStyle={column}
        data={useAppSelector(getRecurringServices)}
        empty={<Empty />}
        keyExtractor={keyOf}
        onNextPage={() => dispatch(fetchMoreRecurringServices())}
        onRefresh={load}
        renderItem={drawRow}
        status={useAppSelector(getListStatus)}
      />
    </PaymentScreen>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  name: { flex: 1, fontSize: 16, lineHeight: 22, color: dark },
  medium: { fontSize: 15, fontWeight: '500' },
  empty: { alignItems: 'center', gap: 16, paddingVertical: 48, paddingHorizontal: 32 },
  emptyText: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: gray3 },
});
