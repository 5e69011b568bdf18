import { View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { getPricePerSession } from '@/feature/purchases/shop/amounts';
import { BadgeDiscount } from '@/feature/purchases/shop/components/BadgeDiscount';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import type { ShopRecurringService } from '@/feature/purchases/shop/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { billed, formatSaveLabel, session } = strings.xolShopStrings;

/** The price of each payment of a recurring service, and the price per session. */
export const PricingDetails = ({ item }: { item: ShopRecurringService }) => {
  const { billingFrequency, discount, extendedPrice, invoiceTotal, unitPrice } = item.billing ?? {};
  const perSession = discount ? getPricePerSession(item) : unitPrice;
  return (
    <>
      <View style={goodsText.row}>
        {!!discount && !!extendedPrice && (
          <AnimatedLabel style={[goodsText.small, goodsText.struck]}>{extendedPrice}</AnimatedLabel>
        )}
        <AnimatedLabel style={goodsText.price}>{invoiceTotal}</AnimatedLabel>
        {!!discount && (
          <View style={goodsText.end}>
            <BadgeDiscount text={formatSaveLabel(discount)} />
          </View>
        )}
      </View>
      <AnimatedLabel style={[goodsText.small, goodsText.words]}>
        {!!billingFrequency && `${billed} ${billingFrequency}, `}
        {!!discount && !!unitPrice && <AnimatedLabel style={goodsText.struck}>{unitPrice}</AnimatedLabel>}
        {!!discount && ' '}
        {!!perSession && `${perSession} / ${session}`}
      </AnimatedLabel>
    </>
  );
};
