import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { MessengerImage } from '@/feature/community/messenger/components/photos/MessengerImage';
import { OverlayHeader } from '@/feature/community/messenger/components/photos/OverlayHeader';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import type { AttachmentId, MessageId } from '@/feature/community/messenger/types';
import { PinchableBox } from '@/ui/images/PinchableBox';
import { Modal } from '@/ui/screen/Modal';

type Props = {
  attachmentId: AttachmentId;
  messageId: MessageId;
  /** For a photo in a group, the message that contains the group's text. */
  groupMessageId?: MessageId;
  /** The photo's preview in the thread. */
  children: ReactNode;
};

/** Opens a photo on the full screen when it is pressed. */
export const PhotoLightBox = ({ attachmentId, messageId, groupMessageId, children }: Props) => {
  const [isOpen, setOpen] = useState(false);
  const window = useWindowDimensions();
  const close = () => setOpen(false);
  return (
    <>
      <MessagePressable
        accessibilityLabel={strings.messenger.photo.label}
        groupMessageId={groupMessageId}
        id={messageId}
        onPress={() => setOpen(true)}
      >
        {children}
      </MessagePressable>
      <Modal animationType="fade" onRequestClose={close} transparent visible={isOpen}>
        <View style={styles.ground}>
          <PinchableBox>
            <MessengerImage
              attachmentId={attachmentId}
              resizeMode="contain"
              style={{ width: window.width, height: window.height }}
            />
          </PinchableBox>
          <OverlayHeader attachmentId={attachmentId} onClose={close} />
        </View>
      </Modal>
    </>
  );
};

const styles = StyleSheet.create({ ground: { flex: 1, backgroundColor: colorTable.colors.black } });
