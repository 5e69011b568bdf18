import { StyleSheet, View } from 'react-native';
import { applyCoupon } from '@/common/money/money';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ProductImage } from '@/feature/community/messenger/components/cards/ProductImage';
import { formatDiscount, formatPrice } from '@/feature/community/messenger/components/cards/prices';
import { usePaymentPage } from '@/feature/community/messenger/components/cards/usePaymentPage';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { getCouponDetail } from '@/feature/community/messenger/selectors/cards';
import type { MessageId, PlanInfo } from '@/feature/community/messenger/types';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { buy, percentOff, sessions } = strings.messenger.product;

/** The card of a product that is sold in packs of sessions. Each pack has a price and a button. */
export const SessionPacks = ({ messageId, plan }: { messageId: MessageId; plan: PlanInfo }) => {
  const coupon = useAppSelector(getCouponDetail(messageId));
  const theme = useTheme();
  const list = useAppSelector(currencies);
  const openPaymentPage = usePaymentPage(messageId);
  const Pack = openPaymentPage ? Touchable : View;
  const { currency, name, sessionPacks = [] } = plan;
  const isPercent = !coupon?.amountOff && coupon?.percentOff;
  const discount = isPercent ? percentOff(isPercent) : formatDiscount(list, coupon, currency);
  return (
    <View style={styles.card}>
      <MessagePressable id={messageId}>
        <View style={styles.head}>
          <ProductImage imageID={plan.imageID} small />
          <View style={styles.texts}>
            <AnimatedLabel numberOfLines={1} style={styles.name}>
              {name}
            </AnimatedLabel>
            {discount && <AnimatedLabel style={styles.discount}>{discount}</AnimatedLabel>}
          </View>
        </View>
      </MessagePressable>
      {sessionPacks.map(({ planSessionID, sessionCount, amount }) => (
        <Pack
          key={planSessionID}
          style={styles.pack}
          {...(openPaymentPage && { onPress: () => openPaymentPage(planSessionID) })}
        >
          <AnimatedLabel style={styles.sessions}>{sessions(sessionCount)}</AnimatedLabel>
          {discount && <AnimatedLabel style={styles.before}>{formatPrice(list, amount, currency)}</AnimatedLabel>}
          <AnimatedLabel style={styles.price}>{formatPrice(list, applyCoupon(amount, coupon), currency)}</AnimatedLabel>
          {openPaymentPage && (
            <View style={[styles.button, { backgroundColor: getButtonColor(theme) }]}>
              <AnimatedLabel style={[styles.buy, { color: getButtonTextColor(theme) }]}>{buy}</AnimatedLabel>
            </View>
          )}
        </Pack>
      ))}
    </View>
  );
};

const { dark, gray, greenText, lightGrayBorder1, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: { padding: 8, borderWidth: 1, borderRadius: 6, borderColor: lightGrayBorder1, backgroundColor: white },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingBottom: 8,
    borderBottomWidth: 1,
    borderColor: lightGrayBorder1,
  },
  texts: { flex: 1 },
  name: { fontSize: 16, color: dark },
  discount: { fontSize: 12, color: greenText },
  pack: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  sessions: { flex: 1, fontSize: 14, color: dark },
  before: { fontSize: 12, textDecorationLine: 'line-through', color: gray },
  price: { fontSize: 14, color: dark },
  button: { width: 60, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 4 },
  buy: { fontSize: 12, fontWeight: 'bold' },
});
