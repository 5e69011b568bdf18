/*
 * Watches the send type and the recipients of the new message in the store. When a group gets too
 * large, an effect shows an alert, whose button dispatches the separate send type. That makes the
 * condition false again and so rearms the check.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { updateSendType } from '@/feature/community/messenger/actions/compose';
import { getSelectedClients, getSendType } from '@/feature/community/messenger/selectors/compose';
import { MessageSendType } from '@/feature/community/messenger/types';
import { alert } from '@/platform/alert/alert';

const MOST_IN_GROUP = 10;
const { maxClientMessage, maxClientsTitle } = strings.messenger;

/** If there are more recipients than a group can have, switches to separate messages. */
export const useMaxClientCheck = () => {
  const dispatch = useDispatch();
  // Selects a boolean and not the count: 10 clients give false, 11 give true, and a 12th changes
  // nothing, so the alert isn't shown again for each further client.
  const isTooLarge = useAppSelector(
    (state) => getSendType(state) === MessageSendType.Group && getSelectedClients(state).length > MOST_IN_GROUP,
  );
  useEffect(() => {
    if (!isTooLarge) return;
    const sendSeparately = () => dispatch(updateSendType(MessageSendType.Single));
    // The alert can't be cancelled, because closing it without the button would leave the
    // condition true, and the effect wouldn't run again.
    alert.show({
      title: maxClientsTitle,
      message: maxClientMessage,
      buttons: [{ text: 'OK', onPress: sendSeparately }],
      cancelable: false,
    });
  }, [dispatch, isTooLarge]);
};
