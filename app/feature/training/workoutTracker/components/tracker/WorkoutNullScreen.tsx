import { ERRORS, type ErrorType } from '@/core/requests/errorType';
import { strings } from '@/core/strings/strings';
import { Card } from '@/ui/form/Card';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { nullScrEntryDeletedText, nullScrEntryDeletedTitle } = strings.trackerStrings;

type Props = { title?: string; error: ErrorType; onClose: () => void; onRetry: () => void };

/** In place of a workout that can't be loaded. Only a lost connection is worth another try. */
export const WorkoutNullScreen = ({ title, error, onClose, onRetry }: Props) => (
  <>
    <Header {...buildHeaderProps({ headerTitle: title, headerLeft: <CloseButton onPress={onClose} /> })} />
    <Card>
      {error === ERRORS.CONNECTION_ERROR ? (
        <NullScreen onRetry={onRetry} type={NullScreen.Type.Connection} />
      ) : (
        <NullScreen text={nullScrEntryDeletedText} title={nullScrEntryDeletedTitle} type={NullScreen.Type.Data} />
      )}
    </Card>
  </>
);
