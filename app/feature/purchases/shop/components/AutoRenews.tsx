import { strings } from '@/core/strings/strings';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import { isAutoRenewal } from '@/feature/purchases/shop/sessions';
import type { ShopRecurringService } from '@/feature/purchases/shop/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const AutoRenews = ({ recurringService }: { recurringService: ShopRecurringService }) => {
  const frequency = recurringService.billing?.billingFrequency;
  if (!frequency || !isAutoRenewal(recurringService)) return null;
  return <AnimatedLabel style={goodsText.small}>{strings.xolShopStrings.getAutoRenews(frequency)}</AnimatedLabel>;
};
