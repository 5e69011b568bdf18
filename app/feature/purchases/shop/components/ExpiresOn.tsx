import { strings } from '@/core/strings/strings';
import { goodsText } from '@/feature/purchases/shop/components/goodsText';
import { getDateAfterMonths } from '@/feature/purchases/shop/sessions';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The expiry date of sessions that are bought today. Renders nothing if they don't expire. */
export const ExpiresOn = ({ months }: { months?: number }) =>
  months ? (
    <AnimatedLabel style={goodsText.small}>
      {`${strings.xolShopStrings.expiresOn} ${getDateAfterMonths(months)}`}
    </AnimatedLabel>
  ) : null;
