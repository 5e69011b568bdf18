import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Shows a loading indicator or an error in place of data. */
export const Unavailable = ({ inProgress, onRetry }: { inProgress: boolean; onRetry: () => void }) =>
  inProgress ? (
    <FullScreenLoader inProgress />
  ) : (
    <NullScreen onRetry={onRetry} type={NullScreen.Type.SomethingWentWrong} />
  );
