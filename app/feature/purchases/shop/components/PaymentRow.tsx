import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import type { StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { AddCreditCard } from '@/feature/purchases/shop/components/AddCreditCard';
import { TEST_ID } from '@/ui/kit/testID/testID';

const { SHOP_PAYMENT_METHOD_ITEM, XOL_SHOP_ONE_TIME_PAYMENT_SELECT_CARD } = TEST_ID.XOL_SHOP;

type Props = {
  paymentMethod?: StoredPaymentMethod;
  onPress: () => void;
  /** Disabled until the member has accepted the terms. */
  disabled?: boolean;
  testID?: string;
};

/** The payment method. A press selects another one. If the member has none, shows a button to add one. */
export const PaymentRow = ({ paymentMethod, onPress, disabled, testID }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  if (!paymentMethod) return <AddCreditCard disabled={disabled} />;
  return (
    <PaymentMethodItem
      disabled={disabled}
      onPress={onPress}
      paymentMethod={paymentMethod}
      showChangeLabel
      testID={testID ?? (allowTotalRedesign ? XOL_SHOP_ONE_TIME_PAYMENT_SELECT_CARD : SHOP_PAYMENT_METHOD_ITEM)}
    />
  );
};
