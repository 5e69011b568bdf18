/*
 * Shows the service packages from the store and opens the checkout for the one pressed. It uses a
 * plain FlatList instead of PagedList, so refresh, retry and the empty state are wired up here.
 * Refresh and retry share one load function.
 */
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import type { ShopServicePackage } from '@/feature/purchases/selfRecharge/types';
import { fetchXolServicePackagesAction } from '@/feature/purchases/shop/actions';
import { ServicePackageItem } from '@/feature/purchases/shop/components/ServicePackageItem';
import { EmptyGoods } from '@/feature/purchases/shop/screens/shop/EmptyGoods';
import { goodsList } from '@/feature/purchases/shop/screens/shop/goodsList';
import { getPackagesStatus, getServicePackages } from '@/feature/purchases/shop/selectors';
import { NoContent } from '@/ui/loading/NoContent';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { FlatList } from '@/ui/screen/FlatList';

const keyOf = ({ saleItemID }: ShopServicePackage) => saleItemID;

/** The packages that can pay for the appointment or class that couldn't be booked. This list has only one page. */
export const ServicePackagesTab = () => {
  const dispatch = useDispatch();
  const services = useAppSelector(getServicePackages);
  // This is the same status that PackagesTab reads, so the two lists share one loading state.
  const status = useAppSelector(getPackagesStatus);
  const load = () => dispatch(fetchXolServicePackagesAction());
  // Passes just the ID. The checkout finds the package in the store again, so the package has to
  // be there still when that screen opens.
  const open = ({ saleItemID }: ShopServicePackage) =>
    dispatch(navigateTo(RouteNames.ServicePackagesCheckoutScreen, { saleItemID }));
  // The refresh spinner needs existing items: loading with 4 packages shows it, while loading with
  // none leaves the status to NoContent. The flexGrow lets the content fill the height, so the
  // empty state has the whole list area to lay itself out in.
  return (
    <FlatList
      contentContainerStyle={[goodsList.content, { flexGrow: 1 }]}
      data={services}
      keyExtractor={keyOf}
      ListEmptyComponent={<NoContent empty={<EmptyGoods />} onRetry={load} status={status} />}
      refreshControl={
        <RefreshTintedControl onRefresh={load} refreshing={status === Status.Loading && services.length > 0} />
      }
      renderItem={({ item }) => <ServicePackageItem item={item} onPress={open} />}
    />
  );
};
