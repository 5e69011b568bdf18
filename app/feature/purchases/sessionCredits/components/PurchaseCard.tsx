import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { formatCurrency } from '@/common/money/money';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ProductImage } from '@/feature/community/messenger/components/cards/ProductImage';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import {
  getPaymentType,
  getProductIntervalText,
  getPurchaseDate,
  getSingleProductTitle,
  hasMenu,
} from '@/feature/purchases/sessionCredits/purchases';
import type { ProductSubscription } from '@/feature/purchases/sessionCredits/types';
import { buttonIcons } from '@/ui/buttons/images';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { productOfferStrings, purchase: texts, sessionTracking } = strings;
const { ITEM, MENU } = TEST_ID.MY_PURCHASE;

type Fact = { label: string; value?: string; testID: string };

/** The details of a purchase, in two columns in the classic design and in a single one in the redesign. */
const Facts = ({ facts }: { facts: Fact[] }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={!allowTotalRedesign && styles.columns}>
      {facts.map(({ label, value, testID }) => (
        <View key={label} style={allowTotalRedesign ? styles.line : styles.column}>
          <AnimatedLabel style={styles.label}>{label}</AnimatedLabel>
          <AnimatedLabel style={styles.value} testID={getTestID(testID)}>
            {value || '-'}
          </AnimatedLabel>
        </View>
      ))}
    </View>
  );
};

type Props = {
  purchase: ProductSubscription;
  /** Opens the menu of the purchase. Set only for the buyer. */
  openMenu?: (purchase: ProductSubscription) => void;
};

/** One purchase of a client. */
export const PurchaseCard = ({ purchase, openMenu }: Props) => {
  const list = useAppSelector(currencies);
  const { plan, sessionPacks, status } = purchase;
  const { amount = 0, currency, image, interval, intervalType, name, planType, productType } = plan;
  const next = getPurchaseDate(purchase);
  const price =
    planType === 'free'
      ? productOfferStrings.productPlanType.free
      : formatCurrency(list, amount, currency, true) +
        (planType === 'plan' ? getProductIntervalText(interval, intervalType) : '');
  const facts: Fact[] = [
    { label: sessionTracking.status, value: texts.status[status], testID: ITEM.STATUS },
    { label: sessionTracking.paymentType, value: getPaymentType(plan), testID: ITEM.PAYMENT_TYPE },
    ...(productType === 'session'
      ? [
          {
            label: sessionTracking.creditAmount,
            value: String(sessionPacks?.[0]?.sessionCount || '-'),
            testID: ITEM.CREDIT_AMOUNT,
          },
        ]
      : [
          { label: sessionTracking.price, value: price, testID: ITEM.PRICE_AMOUNT },
          { label: next.title, value: next.date, testID: ITEM.DATE1 },
        ]),
  ];
  return (
    <View style={styles.card} testID={getTestID(ITEM.VIEW, name)}>
      <View style={styles.head}>
        <ProductImage imageID={image?.id} small />
        <View style={styles.names}>
          <AnimatedLabel accessibilityRole="header" style={styles.name}>
            {name}
          </AnimatedLabel>
          <AnimatedLabel style={styles.label}>{getSingleProductTitle(productType)}</AnimatedLabel>
        </View>
        {openMenu && hasMenu(purchase) && (
          <LinkButton
            accessibilityLabel={`${strings.moreMenu.moreOptions}: ${name}`}
            icon={buttonIcons.more}
            iconStyle={styles.more}
            onPress={() => openMenu(purchase)}
            testID={getTestID(MENU, name)}
          />
        )}
      </View>
      <Facts facts={facts} />
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1, gap: 2 },
  name: { fontSize: 17, lineHeight: 22, fontWeight: '600', color: dark },
  more: { width: 24, height: 24 },
  columns: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  column: { width: '50%', paddingRight: 8, gap: 2 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12, paddingVertical: 4 },
  label: { fontSize: 13, lineHeight: 18, color: gray3 },
  value: { flexShrink: 1, fontSize: 15, lineHeight: 20, color: dark },
});
