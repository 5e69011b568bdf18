/*
 * Draws the box for the plan that a member has now, with its name and the amount of the next
 * invoice. `allowTotalRedesign` chooses between two layouts. The classic one has a coloured
 * outline, a caption above the name and `CurrentPlanMark` at the end. The redesign has a shadow
 * instead, and its caption stands below the name.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { CurrentPlanMark } from '@/feature/purchases/membership/components/plans/CurrentPlanMark';
import { PlanPrice } from '@/feature/purchases/membership/components/plans/PlanPrice';
import { planBox } from '@/feature/purchases/membership/components/plans/planBox';
import { getPlanAmount } from '@/feature/purchases/membership/plans';
import type { CurrentMembershipPlan as Plan } from '@/feature/purchases/membership/types';
import { getButtonColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { currentMembership, dollar, membershipTypeText, nextInvoiceAmount } = strings.membershipPlanManagement;

/** The member's current plan. For a guest's free pass no price is shown. */
export const CurrentMembershipPlan = ({ currentPlan }: { currentPlan: Plan }) => {
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  const isProspect = useAppSelector(User.isProspectUser);
  // The classic design shows this text as it is. The redesign puts the `dollar` string before it
  // and replaces an empty amount with "0.00", so a price never consists of the currency sign
  // alone.
  const amount = getPlanAmount(currentPlan);
  return (
    <View style={[planBox.box, allowTotalRedesign ? planBox.raised : { borderColor: getButtonColor(theme) }]}>
      {!allowTotalRedesign && <AnimatedLabel style={styles.note}>{membershipTypeText}</AnimatedLabel>}
      <AnimatedLabel numberOfLines={2} style={planBox.name}>
        {currentPlan.membershipType}
      </AnimatedLabel>
      {allowTotalRedesign && <AnimatedLabel style={styles.note}>{currentMembership}</AnimatedLabel>}
      {!isProspect && (
        <PlanPrice
          amount={allowTotalRedesign ? `${dollar}${amount || '0.00'}` : amount}
          frequency={nextInvoiceAmount}
        />
      )}
      {!allowTotalRedesign && <CurrentPlanMark />}
    </View>
  );
};

/**
 * Stands below the component that uses it. That works because the component reads it when it
 * renders, and by then the module has been loaded.
 */
const styles = StyleSheet.create({ note: { fontSize: 13, color: colorTable.colors.gray3 } });
