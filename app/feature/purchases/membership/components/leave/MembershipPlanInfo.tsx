/*
 * Shows the price, billing period and type of a membership in one of two boxes, chosen by the
 * redesign flag. The price and the payment frequency come from the freeze details, the type and
 * the status from the membership, so the caller needs both before it renders this. The component
 * only reads its props and offers no actions.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { capitalizeFirstLetter } from '@/core/strings/capitalizeFirstLetter';
import { strings } from '@/core/strings/strings';
import { billingPeriod } from '@/feature/purchases/membership/freeze';
import type { MembershipDetails, SelfFreezeDetails } from '@/feature/purchases/membership/types';
import { getAppBarColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { NumericLabel } from '@/ui/text/NumericLabel';

type Props = { membership: MembershipDetails; details: SelfFreezeDetails };

/** The plan that the member wants to freeze. Hidden for members who pay at the desk, because the app has no price for them. */
export const MembershipPlanInfo = ({ membership, details }: Props) => {
  // Both hooks stay above the return for cash members, because React needs the same hooks in the
  // same order on each render, even if isCashMember changes.
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  const { isCashMember, membershipPrice, paymentFrequency } = details;
  const { membershipStatus, membershipType } = membership;
  if (isCashMember) return null;
  // Both boxes use this text: the classic one as it is, the redesigned one with a capital first
  // letter.
  const period = billingPeriod(paymentFrequency);
  if (allowTotalRedesign) {
    return (
      <View style={[styles.box, styles.redesigned]}>
        <AnimatedLabel style={styles.price}>
          {strings.membershipPlanManagement.dollar}
          {membershipPrice}
        </AnimatedLabel>
        <AnimatedLabel style={styles.period}>{capitalizeFirstLetter(period)}</AnimatedLabel>
        <AnimatedLabel style={styles.name}>{membershipType}</AnimatedLabel>
        <AnimatedLabel style={styles.period}>{strings.membership.membership}</AnimatedLabel>
      </View>
    );
  }
  // Only this box shows the status and takes its border from the theme. A missing status gives an
  // empty label instead of an error, thanks to the optional call. The price stands here without
  // the dollar string that the redesigned box puts before it.
  return (
    <View style={[styles.box, styles.classic, { borderColor: getAppBarColor(theme) }]}>
      <AnimatedLabel style={styles.status}>{membershipStatus?.toUpperCase()}</AnimatedLabel>
      <AnimatedLabel style={styles.largeName}>{membershipType}</AnimatedLabel>
      <View style={styles.line}>
        <NumericLabel style={styles.price}>{membershipPrice}</NumericLabel>
        <NumericLabel style={styles.period}>{period}</NumericLabel>
      </View>
    </View>
  );
};

const { dark, gray3, greenText, white1 } = colorTable.colors;

/**
 * Baseline alignment puts the small period on the same text line as the price, despite font sizes
 * of 14 and 35.
 */
const styles = StyleSheet.create({
  box: { justifyContent: 'center', padding: 16 },
  classic: { minHeight: 145, borderWidth: 1, borderRadius: 12 },
  redesigned: { minHeight: 140, alignItems: 'center', borderRadius: 8, backgroundColor: white1 },
  status: { fontSize: 14, fontWeight: 'bold', color: greenText },
  largeName: { fontSize: 22, lineHeight: 30, color: dark },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  price: { fontSize: 35, lineHeight: 44, fontWeight: 'bold', color: dark },
  period: { fontSize: 14, lineHeight: 20, color: gray3 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: dark, marginTop: 8 },
});
