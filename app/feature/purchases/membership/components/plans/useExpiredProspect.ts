import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { showPromt } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { logoutUser } from '@/feature/signIn/login/actions';
import { prospectSignUpSelectors } from '@/feature/signIn/prospectSignUp/selectors';

const { cancelText, fullAccess, joinText, logOut, readyToJoinOurCommunity, yourTrialPeriodIsOver } = strings.membership;

/**
 * Keeps guests whose trial is over where they can join: they choose a plan or sign out. Everybody else goes back. `leave`
 * is for the header and the phone's back button alike.
 */
export const useExpiredProspect = () => {
  const dispatch = useDispatch();
  const isProspectExpired = useAppSelector(prospectSignUpSelectors.getProspectExpirationStatus);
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
    if (isProspectExpired) askAtOnce();
  }, [isProspectExpired]);
  return { isProspectExpired, leave: () => (isProspectExpired ? ask() : dispatch(navigateBack())) };
};
