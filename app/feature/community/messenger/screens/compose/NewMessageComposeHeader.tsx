import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getThreadByRecipients, updateSendType } from '@/feature/community/messenger/actions/compose';
import { HeaderNullable } from '@/feature/community/messenger/components/header/HeaderNullable';
import { getSelectedClients, getSendType } from '@/feature/community/messenger/selectors/compose';
import { MessageSendType } from '@/feature/community/messenger/types';
import { HeaderDropdownTitle } from '@/ui/menus/header/HeaderDropdownTitle';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';

const { sendGroup, sendSeparately } = strings.messenger;
const ways = [
  { text: sendSeparately, value: MessageSendType.Single },
  { text: sendGroup, value: MessageSendType.Group },
];

/** Says how several clients get the message. */
const SendTypeDropDown = () => {
  const dispatch = useDispatch();
  const sendType = useAppSelector(getSendType);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each way has a thread of its own, or none.
  useEffect(() => {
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

export const NewMessageComposeHeader = () => {
  const hasSeveral = useAppSelector((state) => getSelectedClients(state).length > 1);
  if (!hasSeveral) return <HeaderNullable />;
  return <Header {...buildHeaderProps({ headerLeft: <CloseButton />, headerTitle: <SendTypeDropDown /> })} />;
};
