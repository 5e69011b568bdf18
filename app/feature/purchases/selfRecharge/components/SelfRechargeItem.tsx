import { View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { strings } from '@/core/strings/strings';
import { SelfRechargeItemDescription } from '@/feature/purchases/selfRecharge/components/SelfRechargeItemDescription';
import { describeService, getTotal } from '@/feature/purchases/selfRecharge/servicePackages';
import type { ShopServicePackage } from '@/feature/purchases/selfRecharge/types';
import { formatAmount } from '@/feature/purchases/shop/amounts';
import { GoodsCard } from '@/feature/purchases/shop/components/GoodsCard';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { buildPrice, oneTimePayment, select } = strings.selfRechargeStrings;

export const SelfRechargeItem = ({ service, onPress }: { service: ShopServicePackage; onPress: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const total = getTotal({ price: service.price, count: service.defaultQuantity });
  return (
    <GoodsCard buttonTitle={select} name={service.name} onBuy={onPress}>
      <AnimatedLabel style={goodsText.small}>{describeService(service)}</AnimatedLabel>
      {allowTotalRedesign ? (
        <View style={goodsText.row}>
          <AnimatedLabel style={goodsText.price}>{formatAmount(total)}</AnimatedLabel>
          <AnimatedLabel style={goodsText.small}>{oneTimePayment.trim()}</AnimatedLabel>
        </View>
      ) : (
        <AnimatedLabel>{buildPrice(total)}</AnimatedLabel>
      )}
      {!!service.description && <SelfRechargeItemDescription description={service.description} />}
    </GoodsCard>
  );
};
