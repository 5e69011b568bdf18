import type { ErrorType } from '@/core/requests/errorType';
import { Card } from '@/ui/form/Card';
import { NoContent } from '@/ui/loading/NoContent';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

type Props = { title?: string; error: ErrorType; onClose: () => void; onRetry: () => void };

/** Shown if a workout can't be loaded. Offers to try again only if the connection was lost. */
export const WorkoutNullScreen = ({ title, error, onClose, onRetry }: Props) => (
  <>
    <Header {...buildHeaderProps({ headerTitle: title, headerLeft: <CloseButton onPress={onClose} /> })} />
    <Card>
      <NoContent onRetry={onRetry} status={error} />
    </Card>
  </>
);
