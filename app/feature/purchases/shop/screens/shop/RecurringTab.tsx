/*
 * Lists the recurring services, with paging and pull to refresh. Items and status come from the
 * store, and the list's callbacks dispatch the actions that load the first or next page.
 */
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { fetchMoreXolRecurringAction, fetchXolRecurringAction } from '@/feature/purchases/shop/actions';
import { XolRecurringItem } from '@/feature/purchases/shop/components/XolRecurringItem';
import { EmptyGoods } from '@/feature/purchases/shop/screens/shop/EmptyGoods';
import { goodsList } from '@/feature/purchases/shop/screens/shop/goodsList';
import { useShopDoors } from '@/feature/purchases/shop/screens/shop/useShopDoors';
import { getRecurring, getRecurringStatus } from '@/feature/purchases/shop/selectors';
import type { ShopRecurringService } from '@/feature/purchases/shop/types';
import { PagedList } from '@/ui/list/PagedList';

/**
 * The plan ID identifies a row, so it must be unique in the list. It stays outside the component
 * to keep one identity across renders.
 */
const keyOf = ({ recurringServicePlanId }: ShopRecurringService) => recurringServicePlanId;

export const RecurringTab = () => {
  const dispatch = useDispatch();
  const { openRecurring } = useShopDoors();
  // Unlike PackagesTab, this shows the store's list unfiltered, so it needs neither a memo nor a
  // separate loaded list.
  return (
    <PagedList
      contentContainerStyle={goodsList.content}
      data={useAppSelector(getRecurring)}
      empty={<EmptyGoods />}
      keyExtractor={keyOf}
      onNextPage={() => dispatch(fetchMoreXolRecurringAction())}
      onRefresh={() => dispatch(fetchXolRecurringAction())}
      renderItem={({ item }) => <XolRecurringItem item={item} onItemPress={() => openRecurring(item)} />}
      status={useAppSelector(getRecurringStatus)}
    />
  );
};
