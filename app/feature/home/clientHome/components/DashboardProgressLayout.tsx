import { useAppSelector } from '@/core/store/select';
import { isNextAccomplishmentsInProgress } from '@/feature/progress/progressTiles/selectors';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';

/** Tells at the lower edge of a home that more accomplishments are on their way. */
export const DashboardProgressLayout = () => (
  <ProgressLayoutOverlay refreshingDown={useAppSelector(isNextAccomplishmentsInProgress)} />
);
