import type { ErrorType } from '@/core/requests/errorType';
import { Card } from '@/ui/form/Card';
import { NoContent } from '@/ui/loading/NoContent';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

type Props = { title?: string; error: ErrorType; onClose: () => void; onRetry: () => void };

/** In place of a workout that can't be loaded. Only a lost connection is worth another try. */
export const WorkoutNullScreen = ({ title, error, onClose, onRetry }: Props) => (
  <>
    <Header {...buildHeaderProps({ headerTitle: title, headerLeft: <CloseButton onPress={onClose} /> })} />
    <Card>
      <NoContent onRetry={onRetry} status={error} />
    </Card>
  </>
);
