import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  changeComposeText,
  changeComposeVoice,
  postTextMessageCompose,
} from '@/feature/community/messenger/actions/compose';
import { ComposerIcon } from '@/feature/community/messenger/components/composer/ComposerIcon';
import { ComposerLayout } from '@/feature/community/messenger/components/composer/ComposerLayout';
import { FIRST_NAME } from '@/feature/community/messenger/firstName';
import { isEmptyString } from '@/feature/community/messenger/messengerHelpers';
import {
  getComposeSending,
  getComposeText,
  getComposeVoice,
  getSelectedClients,
  getSelectedThreadId,
  getSendType,
  isTextFailed,
} from '@/feature/community/messenger/selectors/compose';
import { MessageSendType } from '@/feature/community/messenger/types';
import type { ComposerInputHandle } from '@/ui/conversation/composer/ComposerInput';
import { AlertLabel } from '@/ui/text/AlertLabel';
import { messengerImages } from '@/ui/video/images';

const LIKE = '👍';
const { addFirstName, notSent } = strings.messenger.compose;

/** A button that adds a placeholder for the first name of each client. */
const MagicWand = ({ onPress }: { onPress: () => void }) => (
  <ComposerIcon label={addFirstName} onPress={onPress} source={messengerImages.magicWand} />
);

/**
 * The composer for a new message. The text is stored until the server has accepted the message, so that it isn't lost when the
 * composer closes.
 */
export const NewMessageComposeComposer = ({ onSpeak }: { onSpeak: (isSpeaking: boolean) => void }) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const threadId = useAppSelector(getSelectedThreadId);
  const clients = useAppSelector(getSelectedClients);
  const isSeparate = useAppSelector(getSendType) === MessageSendType.Single;
  const sending = useAppSelector(getComposeSending);
  const isFailed = useAppSelector(isTextFailed);
  const kept = useAppSelector(getComposeVoice);
  const input = useRef<ComposerInputHandle>(null);
  const isEmpty = useAppSelector((state) => isEmptyString(getComposeText(state)));
  useEffect(() => input.current?.setInputValue(getComposeText(getState())), [getState]);

  const lastSending = useRef(sending);
  useEffect(() => {
    const hasArrived = lastSending.current === 'inProgress' && !sending;
    lastSending.current = sending;
    // If another screen is in front of this one, this screen stays open after sending. So update its text field: it is empty
    // now or, if only an offer such as a product was sent, still contains the unsent text.
    if (hasArrived) input.current?.setInputValue(getComposeText(getState()));
  }, [getState, sending]);

  const send = async () => {
    const written = (await input.current?.takeInputValue()) ?? '';
    input.current?.setInputValue(written);
    const state = getState();
    // Ignores a second press while the message is being sent, or after the recipients were cleared.
    if (!getSelectedClients(state).length || getComposeSending(state) === 'inProgress') return;
    dispatch(postTextMessageCompose(getSelectedThreadId(state), written.trim() || LIKE));
  };
  const addName = () =>
    input.current?.writeAtCursor((before, after) => [`${before}${/\S$/.test(before) ? ' ' : ''}${FIRST_NAME}`, after]);
  return (
    <ComposerLayout
      disabled={!clients.length}
      extraIcons={isSeparate && clients.length > 1 && <MagicWand onPress={addName} />}
      input={input}
      isInputEmpty={isEmpty}
      onChange={(text) => dispatch(changeComposeText(text))}
      onPress={send}
      threadId={threadId}
      voice={{ kept, onKeep: (voice) => dispatch(changeComposeVoice(voice)), onSpeak }}
    >
      {isFailed && <AlertLabel style={styles.failure}>{notSent}</AlertLabel>}
    </ComposerLayout>
  );
};

const styles = StyleSheet.create({
  failure: { paddingHorizontal: 16, paddingVertical: 8, fontSize: 13, color: colorTable.colors.delete },
});
