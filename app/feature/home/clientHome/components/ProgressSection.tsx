import { memo, useState } from 'react';
import { lazyScreen } from '@/common/navigation/lazyScreen';
import { useIsFocused } from '@/common/navigation/navigationService';
import { useAppSelector } from '@/core/store/select';
import { DashboardContext } from '@/feature/home/clientHome/dashboardContext';
import { isHomeLoading } from '@/feature/home/clientHome/selectors';
import { useReadContextValue } from '@/ui/kit/contextValue/useContextValue';

/** Memoized, so that the tiles don't render again when the user scrolls or changes the tab. */
const MyProgress = memo(
  lazyScreen(() => import('@/feature/progress/progressTiles/components/MyProgress'), 'MyProgress'),
);

/** The progress tiles. The hint about arranging them appears only after the user has scrolled. */
export const ProgressSection = () => {
  const isFocused = useIsFocused();
  const { isScrolling } = useReadContextValue(DashboardContext);
  const isLoading = useAppSelector(isHomeLoading);
  const [hasScrolled, setScrolled] = useState(false);
  if (isScrolling && !hasScrolled) setScrolled(true);
  return <MyProgress canShowGuide={isFocused && hasScrolled && !isScrolling && !isLoading} />;
};
