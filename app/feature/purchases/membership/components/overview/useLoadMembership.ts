import { useLayoutEffect } from 'react';
import { useStore } from 'react-redux';
import { inPlace } from '@/core/requests/inPlace';
import type { RootState } from '@/core/store/state';
import { getMembership } from '@/feature/purchases/membership/actions';
import { getMembership as getSeenMembership } from '@/feature/purchases/membership/selectors';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';

/** Loads the membership and the payment methods when the screen opens. Returns the function that loads them again. */
export const useLoadMembership = () => {
  const { dispatch, getState } = useStore<RootState>();
  const load = () => {
    dispatch(getSeenMembership(getState()) ? inPlace(getMembership()) : getMembership({ isOpening: true }));
    // Also loads the payment methods, because payments need one and the freeze screen checks whether there is one.
    dispatch(inPlace(getXOLPaymentMethods()));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads only when the screen opens.
  useLayoutEffect(load, []);
  return load;
};
