import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  fetchXolPackageAction,
  fetchXolRecurringAction,
  fetchXolServicePackagesAction,
} from '@/feature/purchases/shop/actions';
import { getFilter, getRecurring, getRecurringStatus } from '@/feature/purchases/shop/selectors';

/** Loads the shop's items, and loads them again when the filter changes. */
export const useFetchShopServices = () => {
  const dispatch = useDispatch();
  const filter = useAppSelector(getFilter);
  const status = useAppSelector(getRecurringStatus);
  const isEmpty = useAppSelector(getRecurring).length === 0;

  useEffect(() => {
    dispatch(inPlace(fetchXolRecurringAction()));
    dispatch(inPlace(filter ? fetchXolServicePackagesAction() : fetchXolPackageAction()));
  }, [dispatch, filter]);

  const inProgress = status === Status.Loading && isEmpty;
  // Keeps the tab with the recurring services after a failed load, because it has the button to try again.
  const isRecurringEmpty = status !== Status.Error && isEmpty;
  const title = !inProgress && isRecurringEmpty ? strings.xolShopStrings.productListing : '';
  return { filter, inProgress, isRecurringEmpty, headerTitle: filter?.filterTitle ?? title };
};
