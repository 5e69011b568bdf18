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
  /** What has been chosen. */
  method?: StoredPaymentMethod;
  screenType: PaymentMethodPickerScreens;
  takesBankAccounts?: boolean;
  disabled: boolean;
  /** The member wanted to pay without. */
  isMissed: boolean;
  onOpen: () => void;
};

/** Has the member choose what to pay with. */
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
