import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { CardNotSelectedError, ErrorTypes } from '@/feature/purchases/membership/components/plans/CardNotSelectedError';
import { SelectPayment } from '@/feature/purchases/membership/components/plans/SelectPayment';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import type { PaymentMethodPickerScreens, StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';

const { creditCardAndBankAccountAccepted, onlyCreditCardAccepted } = strings.membershipPlanManagement;

type Props = {
  /** The selected payment method. */
  method?: StoredPaymentMethod;
  screenType: PaymentMethodPickerScreens;
  takesBankAccounts?: boolean;
  disabled: boolean;
  /** Whether the member has tried to pay without a payment method. */
  isMissed: boolean;
  onOpen: () => void;
};

/** Lets the member select a payment method. */
export const PaymentChoice = ({ method, screenType, takesBankAccounts = false, disabled, isMissed, onOpen }: Props) => {
  const dispatch = useDispatch();
  const open = () => {
    onOpen();
    dispatch(
      navigateTo(RouteNames.PaymentMethodPicker, { screenType, selectedId: method?.accountInfoId, takesBankAccounts }),
    );
  };
  return (
    <View>
      {method ? (
        <PaymentMethodItem disabled={disabled} onPress={open} paymentMethod={method} />
      ) : (
        <SelectPayment
          disabled={disabled}
          onPress={open}
          selectCardMessage={takesBankAccounts ? creditCardAndBankAccountAccepted : onlyCreditCardAccepted}
        />
      )}
      {isMissed && !method && <CardNotSelectedError type={ErrorTypes.PaymentMethodNotSelected} />}
    </View>
  );
};
