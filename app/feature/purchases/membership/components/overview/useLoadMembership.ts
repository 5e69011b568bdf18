import { useCallback, useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getMembership } from '@/feature/purchases/membership/actions';
import { getXOLPaymentMethods } from '@/feature/purchases/paymentInfo/actions';

/** Loads what the screen is about when it opens, and when its answer is called for. */
export const useLoadMembership = () => {
  const dispatch = useDispatch();
  const load = useCallback(() => {
    dispatch(getMembership());
    // Freezing asks whether there are any.
    dispatch(getXOLPaymentMethods());
  }, [dispatch]);
  useEffect(load, [load]);
  return load;
};
