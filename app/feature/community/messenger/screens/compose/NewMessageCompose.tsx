import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { whenClosed } from '@/common/workflow/whenClosed';
import { useAppSelector } from '@/core/store/select';
import { clearMessageComposeState } from '@/feature/community/messenger/actions/compose';
import { ThreadComposer } from '@/feature/community/messenger/components/composer/ThreadComposer';
import { CameraOverlay } from '@/feature/community/messenger/components/files/CameraOverlay';
import { VideoOverlay } from '@/feature/community/messenger/components/files/VideoOverlay';
import { editMessageContext, noEdit } from '@/feature/community/messenger/components/thread/contexts';
import { ThreadContexts } from '@/feature/community/messenger/components/thread/ThreadContexts';
import { ThreadEmptyScreen } from '@/feature/community/messenger/components/thread/ThreadEmptyScreen';
import { ThreadMessageList } from '@/feature/community/messenger/components/thread/ThreadMessageList';
import { ThreadReactions } from '@/feature/community/messenger/components/thread/ThreadReactions';
import { ClientPicker } from '@/feature/community/messenger/screens/compose/ClientPicker';
import { NewMessageComposeComposer } from '@/feature/community/messenger/screens/compose/NewMessageComposeComposer';
import { NewMessageComposeEmptyScreen } from '@/feature/community/messenger/screens/compose/NewMessageComposeEmptyScreen';
import { NewMessageComposeHeader } from '@/feature/community/messenger/screens/compose/NewMessageComposeHeader';
import { useMaxClientCheck } from '@/feature/community/messenger/screens/compose/useMaxClientCheck';
import { getComposeSending, getSelectedThreadId } from '@/feature/community/messenger/selectors/compose';
import { NEW_MESSAGE } from '@/feature/community/messenger/types';
import { Card } from '@/ui/form/Card';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { useReadContextValue, useSetContextValue } from '@/ui/kit/contextValue/useContextValue';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';

/** Closes the keyboard after a press outside all buttons. Returns false, so that scrolling still works. */
const putKeyboardAway = () => {
  Keyboard.dismiss();
  return false;
};

/**
 * Shows the existing thread with the selected clients, or explains how the message will be sent. The user can also edit
 * messages of that thread here.
 */
const Conversation = ({ onSpeak }: { onSpeak: (isSpeaking: boolean) => void }) => {
  const threadId = useAppSelector(getSelectedThreadId);
  const { editMessageId } = useReadContextValue(editMessageContext);
  const setEdited = useSetContextValue(editMessageContext);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a message can only be edited in its own thread.
  useEffect(() => () => setEdited(noEdit), [setEdited, threadId]);
  const isEditing = threadId !== undefined && editMessageId !== null;
  return (
    <ThreadReactions>
      <View onStartShouldSetResponder={putKeyboardAway} style={styles.fill}>
        {threadId === undefined ? (
          <NewMessageComposeEmptyScreen />
        ) : (
          <ThreadMessageList
            EmptyScreenComponent={<ThreadEmptyScreen threadId={threadId} />}
            key={threadId}
            threadId={threadId}
          />
        )}
      </View>
      {isEditing ? <ThreadComposer threadId={threadId} /> : <NewMessageComposeComposer onSpeak={onSpeak} />}
    </ThreadReactions>
  );
};

/** The screen for a new message. If the selected clients already have a thread, the message continues that thread. */
export const NewMessageCompose = () => {
  const dispatch = useDispatch();
  const threadId = useAppSelector(getSelectedThreadId);
  const isSending = useAppSelector(getComposeSending) === 'inProgress';
  const [isSpeaking, setSpeaking] = useState(false);
  useMaxClientCheck();
  useWorkflowRoute(NEW_MESSAGE);
  // Clears the new message when the screen closes, so that the next one doesn't go to the same clients.
  useEffect(() => whenClosed(() => void dispatch(clearMessageComposeState())), [dispatch]);
  return (
    <ThreadContexts>
      <View style={styles.screen}>
        <NewMessageComposeHeader isSpeaking={isSpeaking} />
        <Card>
          <KeyboardAvoidingContainer>
            <ClientPicker>
              <Conversation onSpeak={setSpeaking} />
            </ClientPicker>
          </KeyboardAvoidingContainer>
          <FullScreenLoader inProgress={isSending} />
        </Card>
      </View>
      <CameraOverlay threadId={threadId} />
      {threadId !== undefined && <VideoOverlay />}
    </ThreadContexts>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  fill: { flex: 1 },
});
