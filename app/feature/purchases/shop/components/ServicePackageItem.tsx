import { View } from 'react-native';
import { strings } from '@/core/strings/strings';
import type { ShopServicePackage } from '@/feature/purchases/selfRecharge/types';
import { formatAmount } from '@/feature/purchases/shop/amounts';
import { ExpiresOn } from '@/feature/purchases/shop/components/ExpiresOn';
import { GoodsCard } from '@/feature/purchases/shop/components/GoodsCard';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import { formatQuantityWithSessions } from '@/feature/purchases/shop/sessions';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { item: ShopServicePackage; onPress: (item: ShopServicePackage) => void };

/** A package that can pay for the appointment or class that couldn't be booked. */
export const ServicePackageItem = ({ item, onPress }: Props) => {
  const { defaultQuantity, expiresInMonths, name, price } = item;
  return (
    <GoodsCard name={name} onBuy={() => onPress(item)}>
      <AnimatedLabel style={goodsText.small}>
        {formatQuantityWithSessions(defaultQuantity).quantityWithSessionText}
      </AnimatedLabel>
      <View style={goodsText.row}>
        <AnimatedLabel style={goodsText.price}>{formatAmount(price)}</AnimatedLabel>
        {/* Unlimited sessions have a price for all of them, and no price per session. */}
        {defaultQuantity > 0 && (
          <AnimatedLabel style={goodsText.small}>{`/ ${strings.xolShopStrings.session}`}</AnimatedLabel>
        )}
      </View>
      <ExpiresOn months={expiresInMonths} />
    </GoodsCard>
  );
};
