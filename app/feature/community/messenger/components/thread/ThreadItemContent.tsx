/*
 * Maps the type of a message to the component that displays it. The type is read from the store by
 * id, and the chosen component gets nothing but the id, so it has to select its own data.
 */
import type { ComponentType } from 'react';
import { useAppSelector } from '@/core/store/select';
import { AppointmentShare } from '@/feature/community/messenger/components/cards/AppointmentShare';
import { AutopostMessage } from '@/feature/community/messenger/components/cards/AutopostMessage';
import { LinkPreviewMessage } from '@/feature/community/messenger/components/cards/LinkPreviewMessage';
import { ProductShare } from '@/feature/community/messenger/components/cards/ProductShare';
import { WodMessage } from '@/feature/community/messenger/components/cards/WodMessage';
import { FileMessage } from '@/feature/community/messenger/components/files/FileMessage';
import { VideoMessage } from '@/feature/community/messenger/components/files/VideoMessage';
import { ImageMessage } from '@/feature/community/messenger/components/photos/ImageMessage';
import { TextMessage } from '@/feature/community/messenger/components/thread/TextMessage';
import { VoiceMessage } from '@/feature/community/messenger/components/voice/message/VoiceMessage';
import { getMessageType } from '@/feature/community/messenger/selectors/messages';
import { type MessageId, MessengerMessageType } from '@/feature/community/messenger/types';

/** The components for the different types of messages. All other types only show their text. */
const contents: Partial<Record<MessengerMessageType, ComponentType<{ id: MessageId }>>> = {
  [MessengerMessageType.image]: ImageMessage,
  [MessengerMessageType.voice]: VoiceMessage,
  [MessengerMessageType.video]: VideoMessage,
  [MessengerMessageType.file]: FileMessage,
  [MessengerMessageType.wod]: WodMessage,
  [MessengerMessageType.product]: ProductShare,
  [MessengerMessageType.appointment]: AppointmentShare,
  [MessengerMessageType.autopost]: AutopostMessage,
  [MessengerMessageType.linkPreview]: LinkPreviewMessage,
};

/**
 * Supporting another type takes a component that accepts an `id` and an entry in `contents`.
 */
export const ThreadItemContent = ({ id }: { id: MessageId }) => {
  const type = useAppSelector(getMessageType(id));
  // Without a type, for example if the message is not in the store, the row's content stays empty
  // instead of falling back to text.
  if (!type) return null;
  // A voice message finds `VoiceMessage` here, while a type without an entry gets `TextMessage`.
  // The components are defined at module level, so the choice stays the same between renders and
  // React keeps the mounted content and its state.
  const Content = contents[type] ?? TextMessage;
  return <Content id={id} />;
};
