import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { type InstructionType, sendAutoMessage } from '@/feature/community/messenger/autoMessage/actions';
import { alert } from '@/platform/alert/alert';

const { prompts, send, dontSend } = strings.profile.connectedApps;

/** Asks whether to send a client instructions for connecting an app or device of another company. */
export const useConnectAppPrompts = (id: number) => {
  const dispatch = useDispatch();
  const name = useAppSelector((state) => User.firstName(User.profile(state, id)));
  const prompt = (app: keyof typeof prompts, type: InstructionType) => () =>
    alert.show({
      title: prompts[app].title(name),
      message: prompts[app].message,
      buttons: [
        { text: dontSend, style: 'cancel' },
        { text: send, onPress: () => dispatch(sendAutoMessage(id, type)) },
      ],
      cancelable: true,
    });
  return {
    mfpAutoMessage: prompt('mfp', 'mfpInstruction'),
    appleWatchMessage: prompt('appleWatch', 'healthKitInstruction'),
    withingsMessage: prompt('withings', 'withingsInstruction'),
    fitbitAutoMessage: prompt('fitbit', 'fitbitInstruction'),
  };
};
