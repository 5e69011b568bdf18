import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { deleteProspect } from '@/feature/signIn/prospectSignUp/actions';
import { alert } from '@/platform/alert/alert';

const { title, message } = strings.prospectSignUp.deleteProspectAlert;

/** Returns a press handler that asks for confirmation, then deletes a guest's account. */
export const useDeleteAccount = () => {
  const dispatch = useDispatch();
  const deleteAccount = () => {
    dispatch(deleteProspect());
    dispatch(qlUsageThrowEvent(EVENT_ACTION.ABANDON_PROSPECT_SIGN_UP_DELETE_PROSPECT));
  };
  return () =>
    alert.show({
      title,
      message,
      buttons: [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: strings.dialogs.delete, style: 'destructive', onPress: deleteAccount },
      ],
      cancelable: true,
    });
};
