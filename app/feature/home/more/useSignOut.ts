import { useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { logoutUser } from '@/feature/signIn/login/actions';
import { alert } from '@/platform/alert/alert';

/** Returns a press handler that asks for confirmation, then signs the user out. */
export const useSignOut = () => {
  const { dispatch, getState } = useStore<RootState>();
  const signOut = () => {
    dispatch(logoutUser());
    dispatch(qlUsageThrowEvent(EVENT_ACTION.APP_SIGNOUT_COMPLETE));
  };
  return () => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.APP_SIGNOUT_START));
    const unsent = getState().uploader.queue.length;
    const { signOut: title, signOutConfirmMessage } = strings.moreMenu;
    alert.show({
      title: `${title}?`,
      message: unsent ? `${strings.uploader.lostBySignOut(unsent)} ${signOutConfirmMessage}` : signOutConfirmMessage,
      buttons: [
        { text: strings.dialogs.cancel, style: 'cancel' },
        { text: strings.dialogs.ok, onPress: signOut },
      ],
      cancelable: true,
    });
  };
};
