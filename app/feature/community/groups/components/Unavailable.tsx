import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** In place of what is still to come, or couldn't be had. */
export const Unavailable = ({ inProgress, onRetry }: { inProgress: boolean; onRetry: () => void }) =>
  inProgress ? (
    <FullScreenLoader inProgress />
  ) : (
    <NullScreen onRetry={onRetry} type={NullScreen.Type.SomethingWentWrong} />
  );
