import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { whenClosed } from '@/common/workflow/whenClosed';
import { getPaymentMethodPickerAction } from '@/feature/purchases/paymentInfo/actions';
import type { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';

/**
 * Clears the payment method that was selected here when the screen is closed. The next payment starts with the default method
 * again.
 */
export const useForgetPicked = (...places: PaymentMethodPickerScreens[]) => {
  const dispatch = useDispatch();
  const navigation = useContext(NavigationContext);
  const forget = useEffectEvent(() => {
    for (const place of places) dispatch(getPaymentMethodPickerAction(undefined, place));
  });
  useEffect(() => whenClosed(() => forget(), navigation), [navigation]);
};
