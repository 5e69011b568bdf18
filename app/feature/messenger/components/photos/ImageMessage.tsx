/*
 * Finds the attachment of a message and places its photo inside the shared upload wrapper.
 */
import { useAppSelector } from '@/core/store/select';
import { UploadMessage } from '@/feature/messenger/components/files/UploadMessage';
import { ImageItem } from '@/feature/messenger/components/photos/ImageItem';
import { getEditOrMainMessage } from '@/feature/messenger/selectors/messages';
import type { MessageId } from '@/feature/messenger/types';
import { TEST_ID } from '@/ui/testID/testID';

/** A photo that was sent alone, below what was written to it. */
export const ImageMessage = ({ id }: { id: MessageId }) => {
  // The chain allows for a message that isn't in the store. Without an attachment the wrapper is
  // still rendered, just with no photo in it.
  const attachmentId = useAppSelector(getEditOrMainMessage(id))?.attachment;
  return (
    <UploadMessage id={id} testID={TEST_ID.MESSENGER.MESSAGE_BY_TYPE.IMAGE_MESSAGE}>
      {!!attachmentId && <ImageItem attachmentId={attachmentId} messageId={id} />}
    </UploadMessage>
  );
};
