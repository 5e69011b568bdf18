import { useLayoutEffect } from 'react';
import { useStore } from 'react-redux';
import { inPlace } from '@/core/requests/inPlace';
import type { RootState } from '@/core/store/state';
import { getMembership } from '@/feature/purchases/membership/actions';
import { getMembership as getSeenMembership } from '@/feature/purchases/membership/selectors';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';

/** Loads what the screen is about when it opens, and when its answer is called for. */
export const useLoadMembership = () => {
  const { dispatch, getState } = useStore<RootState>();
  const load = () => {
    dispatch(getSeenMembership(getState()) ? inPlace(getMembership()) : getMembership());
    // A payment needs them, and freezing asks whether there are any.
    dispatch(inPlace(getXOLPaymentMethods()));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: it loads when it opens.
  useLayoutEffect(load, []);
  return load;
};
