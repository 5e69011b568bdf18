import { useAppSelector } from '@/core/store/select';
import { UploadMessage } from '@/feature/community/messenger/components/files/UploadMessage';
import { ImageItem } from '@/feature/community/messenger/components/photos/ImageItem';
import { getEditOrMainMessage } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** A message with a single photo, below its text. */
export const ImageMessage = ({ id }: { id: MessageId }) => {
  const attachmentId = useAppSelector(getEditOrMainMessage(id))?.attachment;
  return (
    <UploadMessage id={id} testID={TEST_ID.MESSENGER.MESSAGE_BY_TYPE.IMAGE_MESSAGE}>
      {!!attachmentId && <ImageItem attachmentId={attachmentId} messageId={id} />}
    </UploadMessage>
  );
};
