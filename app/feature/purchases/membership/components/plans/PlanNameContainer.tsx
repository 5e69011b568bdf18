/*
 * Draws a box with the name and price of the given plan and nothing to press. It uses the same
 * price helpers as `OtherMembershipPlan`, so both read the amount and the frequency of a plan in
 * the same way.
 */
import { View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useTheme } from '@/common/theme/theme';
import { PlanPrice } from '@/feature/purchases/membership/components/plans/PlanPrice';
import { planBox } from '@/feature/purchases/membership/components/plans/planBox';
import { getPlanAmountForOtherMembershipPlans, getPlanAmountFrequency } from '@/feature/purchases/membership/plans';
import type { MembershipPlan } from '@/feature/purchases/membership/types';
import { getButtonColor, getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The plan that the member is buying, with its price. */
export const PlanNameContainer = ({ memberShipPlan }: { memberShipPlan: MembershipPlan }) => {
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  // The later style wins. In the classic design the button colour therefore replaces the light
  // gray outline of `planBox.box`, while in the redesign `raised` sets the border width to 0 and
  // no outline is left.
  return (
    <View style={[planBox.box, allowTotalRedesign ? planBox.raised : { borderColor: getButtonColor(theme) }]}>
      <AnimatedLabel
        numberOfLines={2}
        style={[planBox.name, allowTotalRedesign && { color: getMarkColor(theme, theme.accentColor) }]}
      >
        {memberShipPlan.planName}
      </AnimatedLabel>
      <PlanPrice
        amount={getPlanAmountForOtherMembershipPlans(memberShipPlan)}
        frequency={getPlanAmountFrequency(memberShipPlan)}
      />
    </View>
  );
};
