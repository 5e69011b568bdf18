/*
 * Draws the card for a package during checkout, with its name, session count, price and expiry.
 * The package supplies the name, quantity and expiry, while the preview supplies the amounts, so
 * both must describe the same item. A nonzero discountAmount turns the single price into a struck
 * price, the discounted price and a badge.
 */
import { View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import type { ShopPackagePreview } from '@/feature/purchases/selfRecharge/types';
import { formatAmount, getSaveLabel } from '@/feature/purchases/shop/amounts';
import { BadgeDiscount } from '@/feature/purchases/shop/components/BadgeDiscount';
import { ExpiresOn } from '@/feature/purchases/shop/components/ExpiresOn';
import { GoodsCard } from '@/feature/purchases/shop/components/GoodsCard';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import { formatQuantityWithSessions } from '@/feature/purchases/shop/sessions';
import type { ShopPackage } from '@/feature/purchases/shop/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { saveDollar } = strings.xolShopStrings;

type Props = { packageService: ShopPackage; packageDetail: ShopPackagePreview };

/** The package in the checkout, with its price before tax. */
export const PackageDetails = ({ packageService, packageDetail }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { name, quantity, expiresIn, saleItemDiscounts } = packageService;
  // These defaults cover undefined values: a missing price counts as 0, and a missing
  // discountedPrice falls back to the price. With price 50, discountAmount 10 and discountedPrice
  // 40, the row strikes the 50 and shows 40 next to it.
  const { price = 0, discountAmount, discountedPrice = price } = packageDetail;
  // The double negation turns a discountAmount of 0 into false, because React Native can't render
  // a bare 0 outside a text component. The badge falls back to the dollar amount with two decimals
  // if the redesign is off or getSaveLabel returns nothing.
  return (
    <GoodsCard name={name}>
      <AnimatedLabel style={goodsText.small}>
        {formatQuantityWithSessions(quantity.default).quantityWithSessionText}
      </AnimatedLabel>
      <View style={goodsText.row}>
        <AnimatedLabel style={discountAmount ? [goodsText.small, goodsText.struck] : goodsText.price}>
          {formatAmount(price)}
        </AnimatedLabel>
        {!!discountAmount && <AnimatedLabel style={goodsText.price}>{formatAmount(discountedPrice)}</AnimatedLabel>}
        {!!discountAmount && (
          <View style={goodsText.end}>
            <BadgeDiscount
              text={(allowTotalRedesign && getSaveLabel(saleItemDiscounts)) || saveDollar(discountAmount.toFixed(2))}
            />
          </View>
        )}
      </View>
      <ExpiresOn months={expiresIn} />
    </GoodsCard>
  );
};
