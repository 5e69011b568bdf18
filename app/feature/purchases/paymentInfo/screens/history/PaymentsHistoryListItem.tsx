import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { CurrencyCodes, formatCurrency } from '@/common/money/money';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { parseDate } from '@/feature/purchases/paymentInfo/history';
import { currencies } from '@/feature/purchases/paymentInfo/selectors';
import { buttonIcons } from '@/ui/buttons/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { description: string; date: string; paid?: number; onPress: () => void };

/** A payment as a row of a list. */
export const PaymentsHistoryListItem = ({ description, date, paid, onPress }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const linkColor = getButtonLinkTextColor(useTheme());
  const known = useAppSelector(currencies);
  const amount = typeof paid === 'number' ? formatCurrency(known, paid, CurrencyCodes.usd) : '';
  const day = <AnimatedLabel style={styles.date}>{parseDate(date)}</AnimatedLabel>;
  const price = <AnimatedLabel style={styles.amount}>{amount}</AnimatedLabel>;
  return (
    <Touchable onPress={onPress} testID={getTestID(TEST_ID.PAYMENT_HISTORY.LIST_ITEM_VIEW)}>
      {allowTotalRedesign ? (
        <View style={[styles.body, styles.line]}>
          <View style={styles.texts}>
            <AnimatedLabel style={[styles.description, styles.bold]}>{description}</AnimatedLabel>
            <View style={styles.line}>
              <Image source={buttonIcons.calendar} style={[styles.icon, { tintColor: linkColor }]} />
              {day}
            </View>
          </View>
          <View style={styles.price}>{price}</View>
          <ListRightArrow />
        </View>
      ) : (
        <View style={styles.body}>
          <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>
          <View style={styles.line}>
            <View style={styles.day}>{day}</View>
            {price}
            <ListRightArrow />
          </View>
        </View>
      )}
      <ListDivider offset={16} />
    </Touchable>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  body: { minHeight: 64, justifyContent: 'center', gap: 6, paddingVertical: 12, paddingHorizontal: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  texts: { flex: 2, gap: 6 },
  day: { flex: 1 },
  price: { flex: 1, alignItems: 'flex-end' },
  description: { fontSize: 16, color: dark },
  bold: { fontWeight: '700' },
  date: { fontSize: 13, color: gray3 },
  amount: { fontSize: 16, color: dark },
  icon: { width: 16, height: 16 },
});
