import { useMemo } from 'react';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { VisibleRole } from '@/feature/home/extensions/types';
import { useFormReminder } from '@/feature/people/customForm/useFormReminder';
import { MainScreen } from '@/root/main/MainScreen';
import { getClientRoutes } from '@/root/main/tabTables';
import { clientTitle } from '@/root/main/titles';
import { useExtensionTabs } from '@/root/main/useExtensionTabs';

/** A client's main screen. */
export function Main() {
  const { allowTotalRedesign } = useFeatureFlags();
  const isLiteApp = useAppSelector(Group.isLiteApp);
  const disableForBasicMember = useAppSelector(User.isBasicMember);
  const disableGoalAndHabits = useAppSelector((state) => Group.settings(state)?.addons?.habits?.enabled === false);
  const disableMealPlanner = useAppSelector((state) => Group.settings(state)?.addons?.mealPlanner?.enabled === false);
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
