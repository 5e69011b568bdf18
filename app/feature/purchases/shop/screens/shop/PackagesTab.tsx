/*
 * Lists the packages for sale, with paging and pull to refresh. The store supplies the packages
 * and their status, the list's callbacks dispatch the fetch actions, and a press opens the package
 * through useShopDoors.
 */
import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { fetchMoreXolPackageAction, fetchXolPackageAction } from '@/feature/purchases/shop/actions';
import { XolPackageItem } from '@/feature/purchases/shop/components/XolPackageItem';
import { EmptyGoods } from '@/feature/purchases/shop/screens/shop/EmptyGoods';
import { goodsList } from '@/feature/purchases/shop/screens/shop/goodsList';
import { useShopDoors } from '@/feature/purchases/shop/screens/shop/useShopDoors';
import { getPackages, getPackagesStatus } from '@/feature/purchases/shop/selectors';
import { isForSale } from '@/feature/purchases/shop/sessions';
import type { ShopPackage } from '@/feature/purchases/shop/types';
import { PagedList } from '@/ui/list/PagedList';

const keyOf = ({ saleItemId }: ShopPackage) => saleItemId;

export const PackagesTab = () => {
  const dispatch = useDispatch();
  const { openPackage } = useShopDoors();
  const loaded = useAppSelector(getPackages);
  // The list gets the packages twice: data holds those that pass isForSale, and loaded holds
  // everything fetched. With 20 loaded and 3 not for sale, data has 17. The memo keeps the same
  // filtered array until the store's list changes, so other renders don't hand the list new data.
  return (
    <PagedList
      contentContainerStyle={goodsList.content}
      data={useMemo(() => loaded.filter(isForSale), [loaded])}
      empty={<EmptyGoods />}
      keyExtractor={keyOf}
      loaded={loaded}
      onNextPage={() => dispatch(fetchMoreXolPackageAction())}
      onRefresh={() => dispatch(fetchXolPackageAction())}
      renderItem={({ item }) => <XolPackageItem item={item} onItemPress={() => openPackage(item)} />}
      status={useAppSelector(getPackagesStatus)}
    />
  );
};
