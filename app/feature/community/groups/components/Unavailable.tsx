import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Shown in place of data that is loading or couldn't be loaded. */
export const Unavailable = ({ inProgress, onRetry }: { inProgress: boolean; onRetry: () => void }) =>
  inProgress ? (
    <FullScreenLoader inProgress />
  ) : (
    <NullScreen onRetry={onRetry} type={NullScreen.Type.SomethingWentWrong} />
  );
