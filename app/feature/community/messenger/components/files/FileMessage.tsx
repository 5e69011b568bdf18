import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { openMessengerFile } from '@/feature/community/messenger/actions/media';
import { FileItem } from '@/feature/community/messenger/components/files/FileItem';
import { UploadMessage } from '@/feature/community/messenger/components/files/UploadMessage';
import { getEditOrMainMessage } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';

/** A message with a document, which opens in the phone's own viewer. */
export const FileMessage = ({ id }: { id: MessageId }) => {
  const dispatch = useDispatch();
  const attachmentId = useAppSelector(getEditOrMainMessage(id))?.attachment;
  if (!attachmentId) return null;
  const open = () => dispatch(openMessengerFile(attachmentId));
  return (
    <UploadMessage id={id} markTop={16} onPress={open}>
      <FileItem attachmentId={attachmentId} messageId={id} onPress={open} />
    </UploadMessage>
  );
};
