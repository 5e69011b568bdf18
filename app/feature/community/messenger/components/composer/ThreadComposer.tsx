import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { editMessage, postTextMessage } from '@/feature/community/messenger/actions/sending';
import { sendThreadTyping } from '@/feature/community/messenger/actions/threads';
import { ComposerLayout } from '@/feature/community/messenger/components/composer/ComposerLayout';
import { EditMessage } from '@/feature/community/messenger/components/composer/EditMessage';
import { useDraft } from '@/feature/community/messenger/components/composer/useDraft';
import { editMessageContext, noEdit } from '@/feature/community/messenger/components/thread/contexts';
import { isEmptyString } from '@/feature/community/messenger/messengerHelpers';
import {
  getDraft,
  getEditOrMainMessage,
  getMessageById,
  isMessageSendingInThread,
} from '@/feature/community/messenger/selectors/messages';
import type { MessageId, StoredMessage } from '@/feature/community/messenger/types';
import type { ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';
import { useReadContextValue, useSetContextValue } from '@/ui/kit/contextValue/useContextValue';

const LIKE = '👍';
/**
 * How long taps are ignored after a message was sent, in milliseconds. Another button takes the place of the send button, and
 * the second tap of a double tap would press it.
 */
const DOUBLE_TAP = 300;

/** True if the message has content besides its text. */
const hasContent = ({
  attachment,
  workoutInfo,
  productInfo,
  appointmentInfo,
  externalAppointmentInfo,
}: StoredMessage) => Boolean(attachment || workoutInfo || productInfo || appointmentInfo || externalAppointmentInfo);

/** The composer of an existing thread. */
export const ThreadComposer = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const { editMessageId } = useReadContextValue(editMessageContext);
  const setEdited = useSetContextValue(editMessageContext);
  const edited = useAppSelector((state) => (editMessageId === null ? undefined : getMessageById(editMessageId)(state)));
  const isSending = useAppSelector(isMessageSendingInThread(threadId));
  const voice = useAppSelector((state) => getDraft(threadId)(state).voice);
  const { readDraft, changeDraft } = useDraft(threadId);
  const input = useRef<ComposerInputHandle>(null);
  const [isEmpty, setEmpty] = useState(true);
  const [isLike, setLike] = useState(false);
  const sentAt = useRef(0);
  const isEditing = editMessageId !== null;
  const isGone = isEditing && !edited;

  const endEdit = () => {
    changeDraft({ edit: undefined });
    setEdited(noEdit);
  };

  const textOf = (id: MessageId) => getEditOrMainMessage(id)(getState())?.body ?? '';

  /** Fills the text field with the message that is being edited, or otherwise with the draft. */
  const fill = useEffectEvent(() => {
    const { text, edit } = readDraft();
    const isNew = editMessageId !== null && edit?.messageId !== editMessageId;
    const body = isNew ? textOf(editMessageId) : (edit?.text ?? '');
    const shown = isEditing ? body : text;
    input.current?.setInputValue(shown);
    setEmpty(isEmptyString(shown));
    if (!isNew) return;
    changeDraft({ edit: { messageId: editMessageId, text: body } });
    input.current?.focusInput();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new value means that there is another text to edit.
  useEffect(() => fill(), [editMessageId, threadId]);

  const resume = useEffectEvent(() => {
    const { edit } = readDraft();
    if (!edit) return;
    // Ends an edit if the user hasn't changed the text yet. Otherwise they might write a new message, which would replace the
    // old one.
    if (edit.text === textOf(edit.messageId)) changeDraft({ edit: undefined });
    else setEdited({ editMessageId: edit.messageId });
  });
  useEffect(() => resume(), []);

  /** The text of the message before the edit. */
  const former = useRef<string>(undefined);
  /**
   * Ends the edit after the message was deleted elsewhere. The user's changed text is added to the draft, so that it isn't
   * lost.
   */
  const stop = useEffectEvent(() => {
    const { text, edit } = readDraft();
    const isChanged = edit && edit.text !== former.current;
    if (isChanged) changeDraft({ text: [text, edit.text].filter(Boolean).join('\n') });
    endEdit();
  });
  useEffect(() => {
    if (edited) former.current = edited.body;
    else if (isGone) stop();
  }, [edited, isGone]);

  const change = (text: string) => {
    sentAt.current = 0;
    setEmpty(isEmptyString(text));
    changeDraft(editMessageId === null ? { text } : { edit: { messageId: editMessageId, text } });
    if (text) dispatch(sendThreadTyping(threadId));
  };
  const send = async () => {
    if (Date.now() - sentAt.current < DOUBLE_TAP) return;
    sentAt.current = Date.now();
    setLike(isEmpty && !isEditing);
    const text = isEmpty && !isEditing ? LIKE : ((await input.current?.takeInputValue()) ?? '').trim();
    if (editMessageId !== null) {
      dispatch(editMessage(threadId, editMessageId, text));
      endEdit();
    } else if (text) {
      dispatch(postTextMessage(threadId, text));
      changeDraft({ text: '' });
      setEmpty(true);
    }
  };
  return (
    <ComposerLayout
      disabled={isEditing && isEmpty && !(edited && hasContent(edited))}
      editMode={isEditing}
      input={input}
      isInputEmpty={isEmpty}
      onChange={change}
      onPress={send}
      sendingLike={isLike && isSending}
      threadId={threadId}
      voice={{ kept: voice, onKeep: (recording) => changeDraft({ voice: recording }) }}
    >
      {isEditing && <EditMessage onCancel={endEdit} />}
    </ComposerLayout>
  );
};
