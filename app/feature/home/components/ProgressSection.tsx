import { lazyScreen } from '@/common/navigation/lazyScreen';
import { useIsFocused } from '@/common/navigation/navigationService';
import { DashboardContext } from '@/feature/home/dashboardContext';
import { useSelectContextValue } from '@/ui/contextValue/useContextValue';

const MyProgress = lazyScreen(() => import('@/feature/clientDashboard/components/MyProgress'), 'MyProgress');

/** The tiles. The hint on how to arrange them waits until the home stands still. */
export const ProgressSection = () => {
  const isFocused = useIsFocused();
  const isStill = useSelectContextValue(
    DashboardContext,
    ({ isScrolling, isTodoLoaded }) => isTodoLoaded && !isScrolling,
  );
  return <MyProgress canShowGuide={isFocused && isStill} />;
};
