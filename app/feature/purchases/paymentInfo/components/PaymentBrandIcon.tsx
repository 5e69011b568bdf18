/*
 * Draws the brand image of a payment method in one of two fixed sizes, with a label for screen
 * readers. The image and the label both follow from `isBank`, so they can't disagree.
 */
import { Image } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { getCardIcon, paymentInfoImages } from '@/feature/purchases/paymentInfo/images';
import { PaymentMethodTypes } from '@/feature/purchases/paymentInfo/types';

const sizes = { small: { width: 34, height: 24 }, medium: { width: 48, height: 34 } };

type Props = { paymentMethodType?: PaymentMethodTypes; creditCardType?: string; size?: keyof typeof sizes };

/** The icon of a card's brand, or of a bank. */
export const PaymentBrandIcon = ({ paymentMethodType, creditCardType, size = 'small' }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // An empty or absent card type also leads to the bank image, so `getCardIcon` below gets only a
  // non-empty type.
  const isBank = paymentMethodType === PaymentMethodTypes.EFT || !creditCardType;
  return (
    <Image
      accessibilityLabel={isBank ? 'Bank account' : creditCardType}
      resizeMode="contain"
      source={isBank ? paymentInfoImages.bank : getCardIcon(creditCardType, allowTotalRedesign)}
      style={sizes[size]}
    />
  );
};
