import { useMemo, useState } from 'react';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { VisibleRole } from '@/feature/home/extensions/types';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { checkMealPlanData } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { useFormReminder } from '@/feature/people/customForm/useFormReminder';
import { fetchGoals } from '@/feature/progress/goals/actions';
import { getGoalsFromState } from '@/feature/progress/goals/selectors';
import { MainScreen } from '@/root/main/MainScreen';
import { getClientRoutes } from '@/root/main/tabTables';
import { clientTitle } from '@/root/main/titles';
import { useExtensionTabs } from '@/root/main/useExtensionTabs';

/** True from the first time that `isShown` is true. Otherwise a tab would close under the user together with its last entry. */
const useOnceShown = (isShown: boolean) => {
  const [wasShown, setWasShown] = useState(isShown);
  if (isShown && !wasShown) setWasShown(true);
  return isShown || wasShown;
};

const loadPlan = () => fetchMealPlan();

/**
 * Tells whether to hide the tabs for goals and the meal plan. A business can switch habits and the meal planner off, but its
 * trainers can still set goals and upload a plan as a PDF. So a tab is hidden only until the client has any. `opened` is the tab
 * that a notification has opened: the client's first goal or plan isn't loaded yet then.
 */
const useHiddenTabs = (opened?: string) => {
  const userID = useAppSelector(User.id);
  const isCoached = !useAppSelector(User.isBasicMember);
  const hasNoHabits = useAppSelector((state) => Group.settings(state)?.addons?.habits?.enabled === false);
  const hasNoPlanner = useAppSelector((state) => Group.settings(state)?.addons?.mealPlanner?.enabled === false);
  const hasGoals = useAppSelector((state) => getGoalsFromState(state, userID).length > 0);
  const hasPlan = !useAppSelector(checkMealPlanData);
  const showsGoals = useOnceShown(hasGoals || opened === 'GoalsAndHabits');
  const showsPlan = useOnceShown(hasPlan || opened === 'MealPlanner');
  const disableGoalAndHabits = hasNoHabits && !showsGoals;
  const disableMealPlanner = hasNoPlanner && !showsPlan;
  // Once a tab is shown, it loads its data itself.
  useLoadInFront(fetchGoals, userID, () => !isCoached || !disableGoalAndHabits);
  useLoadInFront(loadPlan, userID, () => !isCoached || !disableMealPlanner);
  return { disableGoalAndHabits, disableMealPlanner };
};

/** A client's main screen. */
export function Main({ route: { params } }: { route: { params?: { screen?: string } } }) {
  const { allowTotalRedesign } = useFeatureFlags();
  const isLiteApp = useAppSelector(Group.isLiteApp);
  const disableForBasicMember = useAppSelector(User.isBasicMember);
  const { disableGoalAndHabits, disableMealPlanner } = useHiddenTabs(params?.screen);
  const extensions = useExtensionTabs(VisibleRole.Client);
  const routes = useMemo(
    () =>
      getClientRoutes({
        allowTotalRedesign,
        isLiteApp,
        disableForBasicMember,
        disableGoalAndHabits,
        disableMealPlanner,
        ...extensions,
      }),
    [allowTotalRedesign, isLiteApp, disableForBasicMember, disableGoalAndHabits, disableMealPlanner, extensions],
  );
  useFormReminder();
  return <MainScreen renderNavBarTitleSection={clientTitle} routes={routes} />;
}
