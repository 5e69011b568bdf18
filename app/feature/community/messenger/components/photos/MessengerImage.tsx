import { type ImageResizeMode, type ImageStyle, type StyleProp, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { MessengerCacheImage } from '@/feature/community/messenger/components/photos/MessengerCacheImage';
import { isTempAttachment } from '@/feature/community/messenger/messengerHelpers';
import { getAttachmentById } from '@/feature/community/messenger/selectors/messages';
import type { AttachmentId } from '@/feature/community/messenger/types';
import { Image } from '@/ui/images/Image';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = {
  attachmentId: AttachmentId;
  /** Requests a copy of this size. */
  cacheSize?: number;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ImageResizeMode;
};

/** The picture of an attachment. Shows the sender's local file until it has been uploaded. */
export const MessengerImage = ({ attachmentId, cacheSize, ...look }: Props) => {
  const attachment = useAppSelector(getAttachmentById(attachmentId));
  if (!attachment) return null;
  const { fileToken, localThumbFilePath } = attachment;
  return (
    <View testID={getTestID(TEST_ID.MESSENGER.MESSAGE_BY_TYPE.MESSENGER_IMAGE)}>
      {isTempAttachment(attachment) ? (
        <Image {...look} source={{ uri: localThumbFilePath }} />
      ) : (
        !!fileToken && (
          <MessengerCacheImage
            {...look}
            attachmentId={attachmentId}
            key={fileToken}
            size={cacheSize}
            token={fileToken}
          />
        )
      )}
    </View>
  );
};
