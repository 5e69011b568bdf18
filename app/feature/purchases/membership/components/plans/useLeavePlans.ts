import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { showPromt } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { endJoining } from '@/feature/purchases/convertProspect/actions';
import { hasBegunToJoin } from '@/feature/purchases/convertProspect/selectors';
import { logoutUser } from '@/feature/signIn/login/actions';
import { prospectSignUpSelectors } from '@/feature/signIn/prospectSignUp/selectors';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';

const { cancelText, fullAccess, joinText, logOut, readyToJoinOurCommunity, yourTrialPeriodIsOver } = strings.membership;

/**
 * Returns `leave`, which the header and the phone's back button call to close the screen. If a guest has entered something, it
 * first asks whether to discard that. A guest whose trial is over can't close the screen: a dialog offers to choose a plan or
 * to sign out. The dialog also appears when the screen opens.
 */
export const useLeavePlans = (isSeen: boolean) => {
  const dispatch = useDispatch();
  const navigation = useContext(NavigationContext);
  const isProspectExpired = useAppSelector(prospectSignUpSelectors.getProspectExpirationStatus);
  const hasBegun = useAppSelector(hasBegunToJoin);
  const join = { text: joinText };
  const askAgain = () =>
    dispatch(
      showPromt(yourTrialPeriodIsOver, fullAccess, [
        { text: logOut, style: 'cancel', onPress: () => dispatch(logoutUser()) },
        join,
      ]),
    );
  const ask = () =>
    dispatch(
      showPromt(yourTrialPeriodIsOver, readyToJoinOurCommunity, [
        { text: cancelText, style: 'cancel', onPress: askAgain },
        join,
      ]),
    );
  const askAtOnce = useEffectEvent(ask);
  useEffect(() => {
    if (isProspectExpired && isSeen) askAtOnce();
  }, [isProspectExpired, isSeen]);
  const discard = () => {
    dispatch(endJoining());
    // Goes back only if this screen is still in front. A link may have opened another one while the dialog was open.
    if (navigation?.isFocused()) dispatch(navigateBack());
  };
  const leave = () => {
    if (isProspectExpired) return ask();
    if (hasBegun) return showDiscardAlert(discard);
    dispatch(navigateBack());
  };
  const isAsked = isProspectExpired || hasBegun;
  useNoSwipe(isAsked);
  return { isAsked, leave };
};
