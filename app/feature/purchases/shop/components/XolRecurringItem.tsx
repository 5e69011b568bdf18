/*
 * Renders a card for one service with recurring payments: a line with its frequency and quantity,
 * then the prices, the renewal and the amount due today. The card holds no state; the same `item`
 * goes down to each of these parts. A press on the button reaches the caller through
 * `onItemPress`.
 */
import { AutoRenews } from '@/feature/purchases/shop/components/AutoRenews';
import { DueToday } from '@/feature/purchases/shop/components/DueToday';
import { GoodsCard } from '@/feature/purchases/shop/components/GoodsCard';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import { PricingDetails } from '@/feature/purchases/shop/components/PricingDetails';
import { formatQuantityWithSessions } from '@/feature/purchases/shop/sessions';
import type { ShopRecurringService } from '@/feature/purchases/shop/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  item: ShopRecurringService;
  buttonTitle?: string;
  onItemPress?: () => void;
  /** Whether the service is shown in the checkout, where it has no button. */
  isFromCheckout?: boolean;
};

/** A service with recurring payments. */
export const XolRecurringItem = ({ item, buttonTitle, onItemPress, isFromCheckout = false }: Props) => {
  // `billing` may be missing. The empty object then keeps the destructuring from throwing, and
  // both values are undefined.
  const { planFrequency, serviceQuantity } = item.billing ?? {};
  // If this text or the frequency is empty, the filter below drops it, so a lone 'Monthly' appears
  // without a dangling ' / '.
  const { quantityWithSessionText } = formatQuantityWithSessions(serviceQuantity);
  return (
    <GoodsCard
      buttonTitle={buttonTitle}
      name={item.recurringServicePlanName}
      onBuy={isFromCheckout ? undefined : onItemPress}
    >
      <AnimatedLabel style={goodsText.small}>
        {[planFrequency, quantityWithSessionText].filter(Boolean).join(' / ')}
      </AnimatedLabel>
      <PricingDetails item={item} />
      <AutoRenews recurringService={item} />
      <DueToday item={item} />
    </GoodsCard>
  );
};
