import { View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { BadgeDiscount } from '@/feature/purchases/shop/components/BadgeDiscount';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import type { ShopRecurringService } from '@/feature/purchases/shop/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { cDueToday, formatSaveLabel } = strings.xolShopStrings;

/** The number of sessions that are due today, with their discount. */
export const DueToday = ({ item }: { item: ShopRecurringService }) => {
  const { discount, extendedPrice, totalServiceQuantity } = item.purchaseToday ?? {};
  if (!discount && !totalServiceQuantity) return null;
  return (
    <View style={goodsText.row}>
      {!!discount && !!extendedPrice && (
        <AnimatedLabel style={[goodsText.small, goodsText.struck]}>{extendedPrice}</AnimatedLabel>
      )}
      {!!totalServiceQuantity && (
        <AnimatedLabel style={goodsText.small}>{`${totalServiceQuantity} ${cDueToday}`}</AnimatedLabel>
      )}
      {!!discount && (
        <View style={goodsText.end}>
          <BadgeDiscount text={formatSaveLabel(discount)} />
        </View>
      )}
    </View>
  );
};
