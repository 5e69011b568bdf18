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
 * Keeps guests whose trial is over where they can join: they choose a plan or sign out, which they are asked as soon as the
 * plans are seen. Who has begun to join is asked whether that may be discarded. Everybody else goes back. `leave` is for the
 * header and the phone's back button alike.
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
    // A link may have led elsewhere while the question stood.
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
