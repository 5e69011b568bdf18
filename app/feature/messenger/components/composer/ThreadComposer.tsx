/*
 * Holds the field and buttons with which a message is written or an existing one is changed. Which
 * of the two applies depends on editMessageId in a shared context: null means a new message. The
 * text itself lives in the input and is reached through a ref, while this component keeps only
 * whether it is empty. Starting an edit swaps the draft for the message's text, and ending it, by
 * sending or cancelling, swaps it back.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import type { RootState } from '@/core/store/state';
import { editMessage, postTextMessage } from '@/feature/messenger/actions/sending';
import { sendThreadTyping } from '@/feature/messenger/actions/threads';
import { EditMessage } from '@/feature/messenger/components/composer/EditMessage';
import { GalleryButton } from '@/feature/messenger/components/composer/GalleryButton';
import { Typing } from '@/feature/messenger/components/composer/Typing';
import { editMessageContext, noEdit } from '@/feature/messenger/components/thread/contexts';
import { isEmptyString } from '@/feature/messenger/messengerHelpers';
import { getEditOrMainMessage } from '@/feature/messenger/selectors/messages';
import { useReadContextValue, useSetContextValue } from '@/ui/contextValue/useContextValue';
import { ComposerInput, type ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';
import { SendButton } from '@/ui/conversation/composer/SendButton';

const LIKE = '👍';

/** Where a thread is written to. */
export const ThreadComposer = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  // The store is read only when an edit begins, so a later change to the message doesn't overwrite
  // what is being typed.
  const { getState } = useStore<RootState>();
  const { editMessageId } = useReadContextValue(editMessageContext);
  const setEdited = useSetContextValue(editMessageContext);
  const input = useRef<ComposerInputHandle>(null);
  const [isEmpty, setEmpty] = useState(true);
  const isEditing = editMessageId !== null;

  /** What was being written makes room for the message, and comes back after it. */
  useEffect(() => {
    if (editMessageId === null) return;
    // The draft must be read before the field is filled, or it would be lost. With "hello" in the
    // field, editing puts the old message there, and the cleanup brings "hello" back.
    const draft = input.current?.getInputValue() ?? '';
    const fill = (text: string) => {
      input.current?.setInputValue(text);
      // Set by hand, so that the send button fits the text just put in.
      setEmpty(isEmptyString(text));
    };
    fill(getEditOrMainMessage(editMessageId)(getState())?.body ?? '');
    input.current?.focusInput();
    // Runs when editMessageId changes, so moving straight from one message to another restores the
    // draft before it is read again.
    return () => fill(draft);
  }, [editMessageId, getState]);

  const change = (text: string) => {
    setEmpty(isEmptyString(text));
    // Clearing the field doesn't count as typing.
    if (text) dispatch(sendThreadTyping(threadId));
  };
  const send = async () => {
    // An empty field sends the like. While editing, the button is disabled in that state, so a
    // like can't replace a message's text.
    const text = isEmpty ? LIKE : ((await input.current?.takeInputValue()) ?? '').trim();
    setEmpty(true);
    // A second press finds the field empty already.
    if (!text) return;
    if (editMessageId === null) dispatch(postTextMessage(threadId, text));
    else dispatch(editMessage(threadId, editMessageId, text));
    // Ending the edit triggers the effect's cleanup, which refills the field. It therefore comes
    // after the text has been taken.
    setEdited(noEdit);
  };
  return (
    <View>
      <Typing threadId={threadId} />
      {isEditing && <EditMessage onCancel={() => setEdited(noEdit)} />}
      <View style={styles.composer}>
        <ComposerInput onChange={change} ref={input} />
        <View style={styles.buttons}>
          <GalleryButton disabled={isEditing} threadId={threadId} />
          <SendButton disabled={isEditing && isEmpty} onPress={send} showLike={isEmpty && !isEditing} />
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  composer: {
    gap: 6,
    padding: 16,
    paddingTop: 12,
    borderTopWidth: 1,
    borderColor: colorTable.colors.listSeparatorColor,
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
