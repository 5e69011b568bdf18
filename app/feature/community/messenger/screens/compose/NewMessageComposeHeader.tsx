/*
 * Picks the header by the number of recipients: from two on, a close button with a dropdown for
 * the send type, otherwise HeaderNullable. Both variants receive their exit from the same
 * useUnsaved guard. Choosing an entry in the dropdown updates the store, and the changed send type
 * then triggers a new thread lookup.
 */
import { useEffect } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getThreadByRecipients, updateSendType } from '@/feature/community/messenger/actions/compose';
import { HeaderNullable } from '@/feature/community/messenger/components/header/HeaderNullable';
import { getSelectedClients, getSendType, hasUnsentMessage } from '@/feature/community/messenger/selectors/compose';
import { MessageSendType, NEW_MESSAGE } from '@/feature/community/messenger/types';
import { useUnsaved } from '@/ui/form/useUnsaved';
import { useWayOut } from '@/ui/form/useWayOut';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

const { sendGroup, sendSeparately } = strings.messenger;
const ways = [
  { text: sendSeparately, value: MessageSendType.Single },
  { text: sendGroup, value: MessageSendType.Group },
];

/** Selects whether several clients get the message together or separately. */
const SendTypeDropDown = () => {
  const dispatch = useDispatch();
  const sendType = useAppSelector(getSendType);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another send type leads to another thread, or to none.
  useEffect(() => {
    // Runs after the store holds the new send type, and also when the dropdown first appears, that
    // is, when a second client is selected. Later changes of the recipients don't run it; the
    // picker and the chips dispatch the lookup themselves.
    dispatch(getThreadByRecipients());
  }, [dispatch, sendType]);
  return (
    <HeaderDropdownTitle
      alignCenter
      data={[{ data: ways }]}
      onPress={({ value }) => dispatch(updateSendType(value))}
      title={sendType === MessageSendType.Group ? sendGroup : sendSeparately}
    />
  );
};

/** The header of a new message. Before the screen closes, asks whether to discard an unsent message or a running recording. */
export const NewMessageComposeHeader = ({ isSpeaking }: { isSpeaking: boolean }) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const hasSeveral = useAppSelector((state) => getSelectedClients(state).length > 1);
  // The check reads the store when it is called, so it sees text typed since the last render.
  const leaveFor = useUnsaved(() => isSpeaking || hasUnsentMessage(getState()), { entries: NEW_MESSAGE });
  const leave = () => leaveFor(() => dispatch(navigateBack()));
  // useWayOut takes a plain value, so this subscription is needed to render again when the unsent
  // state changes.
  const isUnsent = useAppSelector(hasUnsentMessage);
  useWayOut(leave, isSpeaking || isUnsent);
  // Must stay below the hooks, because the number of clients can pass from one to two while the
  // header is mounted.
  if (!hasSeveral) return <HeaderNullable leaveFor={leaveFor} />;
  return (
    <Header {...buildHeaderProps({ headerLeft: <CloseButton onPress={leave} />, headerTitle: <SendTypeDropDown /> })} />
  );
};
