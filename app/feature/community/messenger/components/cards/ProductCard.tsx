import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MessageButton } from '@/feature/community/messenger/components/cards/MessageButton';
import { ProductDescription } from '@/feature/community/messenger/components/cards/ProductDescription';
import { ProductImage } from '@/feature/community/messenger/components/cards/ProductImage';
import { formatDiscount, getFormattedPrice } from '@/feature/community/messenger/components/cards/prices';
import { usePaymentPage } from '@/feature/community/messenger/components/cards/usePaymentPage';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { getCouponDetail } from '@/feature/community/messenger/selectors/cards';
import type { MessageId, PlanInfo } from '@/feature/community/messenger/types';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { buyNow, signUp } = strings.messenger.product;

/** The card of a product that is free, or that is paid once or regularly. */
export const ProductCard = ({ messageId, plan }: { messageId: MessageId; plan: PlanInfo }) => {
  const coupon = useAppSelector(getCouponDetail(messageId));
  const list = useAppSelector(currencies);
  const openPaymentPage = usePaymentPage(messageId);
  const isFree = plan.planType === 'free';
  const discount = isFree ? undefined : formatDiscount(list, coupon, plan.currency);
  return (
    <>
      <View style={styles.card}>
        <ProductImage imageID={plan.imageID} />
        <View style={styles.texts}>
          <MessagePressable id={messageId}>
            <AnimatedLabel numberOfLines={1} style={styles.name}>
              {plan.name}
            </AnimatedLabel>
            <AnimatedLabel style={styles.price}>{getFormattedPrice(list, plan, coupon)}</AnimatedLabel>
            {discount && <AnimatedLabel style={styles.discount}>{`(${discount})`}</AnimatedLabel>}
          </MessagePressable>
          {!!plan.description && <ProductDescription hasDiscount={!!discount} text={plan.description} />}
        </View>
      </View>
      {openPaymentPage && <MessageButton onPress={() => openPaymentPage()} text={isFree ? signUp : buyNow} />}
    </>
  );
};

const { dark, gray, greenText, lightGrayBorder1, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 12,
    padding: 8,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: lightGrayBorder1,
    backgroundColor: white,
  },
  texts: { flex: 1 },
  name: { fontSize: 16, color: dark },
  price: { fontSize: 12, color: gray },
  discount: { fontSize: 12, color: greenText },
});
