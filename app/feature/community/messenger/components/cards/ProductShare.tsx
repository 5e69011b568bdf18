import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { CardMessage } from '@/feature/community/messenger/components/cards/CardMessage';
import { CardNotice } from '@/feature/community/messenger/components/cards/CardNotice';
import { ProductCard } from '@/feature/community/messenger/components/cards/ProductCard';
import { SessionPacks } from '@/feature/community/messenger/components/cards/SessionPacks';
import { getPlanDetail } from '@/feature/community/messenger/selectors/cards';
import type { MessageId } from '@/feature/community/messenger/types';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** Shows a product. If the product is no longer available, the server sends no details, and this shows a notice. */
const ProductItem = ({ messageId }: { messageId: MessageId }) => {
  const plan = useAppSelector(getPlanDetail(messageId));
  if (!plan || plan.isActive === false) {
    return <CardNotice messageId={messageId} text={strings.messenger.product.productNotAvailable} />;
  }
  const Card = plan.productType === 'session' ? SessionPacks : ProductCard;
  return <Card messageId={messageId} plan={plan} />;
};

/** A product of the business that members of the thread can buy. */
export const ProductShare = ({ id }: { id: MessageId }) => (
  <CardMessage id={id} testID={TEST_ID.MESSENGER.PRODUCT_SHARE}>
    <ProductItem messageId={id} />
  </CardMessage>
);
