import { memo, useState } from 'react';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import { useIsFocused } from '@/common/navigation/navigationService';
import { useAppSelector } from '@/core/store/select';
import { DashboardContext } from '@/feature/home/clientHome/dashboardContext';
import { isHomeLoading } from '@/feature/home/clientHome/selectors';
import { useReadContextValue } from '@/ui/kit/contextValue/useContextValue';

/** The tiles aren't drawn again whenever the home is scrolled, or another tab is in front. */
const MyProgress = memo(
  lazyScreen(() => import('@/feature/progress/progressTiles/components/MyProgress'), 'MyProgress'),
);

/** The tiles. The hint on how to arrange them meets who has scrolled there, and nobody who has just come in. */
export const ProgressSection = () => {
  const isFocused = useIsFocused();
  const { isScrolling } = useReadContextValue(DashboardContext);
  const isLoading = useAppSelector(isHomeLoading);
  const [hasScrolled, setScrolled] = useState(false);
  if (isScrolling && !hasScrolled) setScrolled(true);
  return <MyProgress canShowGuide={isFocused && hasScrolled && !isScrolling && !isLoading} />;
};
