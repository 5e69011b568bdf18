import { View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { formatAmount, getSaveLabel } from '@/feature/purchases/shop/amounts';
import { BadgeDiscount } from '@/feature/purchases/shop/components/BadgeDiscount';
import { ExpiresOn } from '@/feature/purchases/shop/components/ExpiresOn';
import { GoodsCard } from '@/feature/purchases/shop/components/GoodsCard';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import { formatQuantityWithSessions } from '@/feature/purchases/shop/sessions';
import type { ShopPackage } from '@/feature/purchases/shop/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A package of sessions with a single payment. */
export const XolPackageItem = ({ item, onItemPress }: { item: ShopPackage; onItemPress?: () => void }) => {
  const { defaultQuantityPrice, expiresIn, name, quantity, saleItemDiscounts, unitPrice } = item;
  const saved = getSaveLabel(saleItemDiscounts);
  return (
    <GoodsCard name={name} onBuy={onItemPress}>
      <AnimatedLabel style={goodsText.small}>
        {formatQuantityWithSessions(quantity.default).quantityWithSessionText}
      </AnimatedLabel>
      <View style={goodsText.row}>
        <AnimatedLabel style={goodsText.price}>
          {formatAmount(defaultQuantityPrice ?? unitPrice * quantity.default)}
        </AnimatedLabel>
        {quantity.default > 1 && (
          <AnimatedLabel style={goodsText.small}>
            {`${formatAmount(unitPrice)} / ${strings.xolShopStrings.session}`}
          </AnimatedLabel>
        )}
        {saved && (
          <View style={goodsText.end}>
            <BadgeDiscount text={saved} />
          </View>
        )}
      </View>
      <ExpiresOn months={expiresIn} />
    </GoodsCard>
  );
};
