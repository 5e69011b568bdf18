/*
 * Draws one plan with its name, price, descriptions and a button that selects it. Pressing the
 * button hands the whole plan to the function from `useSelectPlan`, which decides where to go
 * next. If the plan is the current one, `CurrentPlanMark` takes the place of the button. A long
 * list of descriptions starts collapsed, and a link below it switches between the short and the
 * full list.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { CurrentPlanMark } from '@/feature/purchases/membership/components/plans/CurrentPlanMark';
import { MembershipPlanDescription } from '@/feature/purchases/membership/components/plans/MembershipPlanDescription';
import { PlanPrice } from '@/feature/purchases/membership/components/plans/PlanPrice';
import { planBox } from '@/feature/purchases/membership/components/plans/planBox';
import { useSelectPlan } from '@/feature/purchases/membership/components/plans/useSelectPlan';
import {
  getPlainDescriptions,
  getPlanAmountForOtherMembershipPlans,
  getPlanAmountFrequency,
} from '@/feature/purchases/membership/plans';
import type { MembershipPlan } from '@/feature/purchases/membership/types';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { getTestID } from '@/ui/kit/testID/testID';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { otherPlanButtonText, showLess, showMore } = strings.membershipPlanManagement;

/** The number of lines in a collapsed description. */
const SHORT = 3;

/** A plan that the member can choose. */
export const OtherMembershipPlan = ({ memberShipPlan }: { memberShipPlan: MembershipPlan }) => {
  const dispatch = useDispatch();
  const theme = useTheme();
  const { allowTotalRedesign } = useFeatureFlags();
  // The hook runs on every render, as React requires, and only the function that it returns is
  // called on a press.
  const selectPlan = useSelectPlan();
  const { planName } = memberShipPlan;
  // Compares the names of the plans, because the server sends no id for the current plan.
  const isCurrent = useAppSelector(({ membership }) => membership.currentMembershipPlan?.membershipType === planName);
  // Removes repeated texts but keeps the order in which they first appear: "Gym", "Pool", "Gym"
  // becomes "Gym", "Pool". Each text is also the React key of its row, so a repeated one would
  // give two rows the same key.
  const lines = [...new Set(getPlainDescriptions(memberShipPlan))];
  // With exactly three texts nothing would be hidden, so there is no link. With four, three are
  // shown and the link reveals the last.
  const isLong = lines.length > SHORT;
  // React uses `isLong` only for the first render. After that, only `toggle` changes the state.
  const [isCollapsed, setCollapsed] = useState(isLong);
  const toggle = () => {
    // `isCollapsed` still has the value from before the press here, so the event is sent when the
    // list opens and not when it closes.
    if (isCollapsed) dispatch(qlUsageThrowEvent(EVENT_ACTION.MEMBERSHIP_SHOW_DETAILS_REQUEST, { planName }));
    setCollapsed(!isCollapsed);
  };
  const frequency = getPlanAmountFrequency(memberShipPlan);
  // The name starts with a capital because JSX would take a lowercase tag for a built-in element.
  // Both buttons get the same props.
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  return (
    <View style={[planBox.box, allowTotalRedesign && planBox.raised]}>
      <AnimatedLabel
        accessibilityRole="header"
        numberOfLines={2}
        style={[planBox.name, allowTotalRedesign && { color: getMarkColor(theme, theme.accentColor) }]}
      >
        {planName}
      </AnimatedLabel>
      <PlanPrice
        amount={getPlanAmountForOtherMembershipPlans(memberShipPlan)}
        frequency={allowTotalRedesign ? `/ ${frequency}` : frequency}
      />
      {isCurrent ? (
        <CurrentPlanMark />
      ) : (
        <Button
          onPress={() => selectPlan(memberShipPlan)}
          testID={getTestID(planName, 'button')}
          text={otherPlanButtonText}
        />
      )}
      {(isCollapsed ? lines.slice(0, SHORT) : lines).map((line) => (
        <MembershipPlanDescription description={line} key={line} />
      ))}
      {isLong && (
        <LinkButton
          onPress={toggle}
          testID={getTestID(planName, 'linkButton')}
          text={isCollapsed ? showMore : showLess}
        />
      )}
    </View>
  );
};
