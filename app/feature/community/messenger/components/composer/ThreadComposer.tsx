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
/** In milliseconds. The second tap of a double tap finds another button in the place of the first. */
const DOUBLE_TAP = 300;

/** Does it say something without any text? */
const hasContent = ({
  attachment,
  workoutInfo,
  productInfo,
  appointmentInfo,
  externalAppointmentInfo,
}: StoredMessage) => Boolean(attachment || workoutInfo || productInfo || appointmentInfo || externalAppointmentInfo);

/** Where a thread is written to. */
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

  /** The message that is changed takes the place of the draft, which comes back after it. */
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when there is something else to write
  useEffect(() => fill(), [editMessageId, threadId]);

  const resume = useEffectEvent(() => {
    const { edit } = readDraft();
    if (!edit) return;
    // Whoever has left it as it was isn't at it any more: what they write next is a new message.
    if (edit.text === textOf(edit.messageId)) changeDraft({ edit: undefined });
    else setEdited({ editMessageId: edit.messageId });
  });
  useEffect(() => resume(), []);

  /** What the message said before. */
  const former = useRef<string>(undefined);
  /** The message was deleted elsewhere. What has been written of it stays, behind what was being written before. */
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
