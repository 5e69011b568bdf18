import * as User from '@/common/user/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ListHint } from '@/feature/progress/goals/components/ListHint';
import { ListHintWithLink } from '@/feature/progress/goals/components/ListHintWithLink';
import { getTDEE } from '@/feature/progress/goals/tdee';
import { ListDivider } from '@/ui/list/ListDivider';

const { hintNonBinary, hintNoTdee, hintWithNoGoal, readMore } = strings.mealPlannerStrings.createMealPlan.form;

/** Shows how many calories the client uses in a day, or which data is missing to calculate that. */
export const ListTdeeHint = () => {
  const sex = useAppSelector((state) => User.profile(state, User.getClientContext(state)).sex);
  const calories = useAppSelector(getTDEE);
  if (sex === 'male' || sex === 'female') return <ListHint text={calories ? hintWithNoGoal(calories) : hintNoTdee} />;
  return (
    <>
      <ListHintWithLink
        linkName={readMore}
        onPress={() => void externalLinks.openApp(appConstants.calculatingTDEELink)}
        startText={hintNonBinary}
      />
      <ListDivider offset={16} />
    </>
  );
};
