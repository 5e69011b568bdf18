import { useAppSelector } from '@/core/store/select';
import { isNextAccomplishmentsInProgress } from '@/feature/progress/progressTiles/selectors';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';

/** The loading indicator at the bottom of the home screen while the next accomplishments are loading. */
export const DashboardProgressLayout = () => (
  <ProgressLayoutOverlay refreshingDown={useAppSelector(isNextAccomplishmentsInProgress)} />
);
