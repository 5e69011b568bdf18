import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { whenClosed } from '@/common/workflow/whenClosed';
import { getPaymentMethodPickerAction } from '@/feature/purchases/paymentInfo/actions';
import type { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';

/** What was picked to pay with here is for this payment. The next one begins with the method that is named for it. */
export const useForgetPicked = (...places: PaymentMethodPickerScreens[]) => {
  const dispatch = useDispatch();
  const navigation = useContext(NavigationContext);
  const forget = useEffectEvent(() => {
    for (const place of places) dispatch(getPaymentMethodPickerAction(undefined, place));
  });
  useEffect(() => whenClosed(() => forget(), navigation), [navigation]);
};
