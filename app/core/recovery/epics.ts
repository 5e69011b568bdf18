import { concat, defer, filter, ignoreElements, merge, mergeMap, of, timer } from 'rxjs';
import { updateToken } from '@/common/user/actions';
import type { SignIn, UserState } from '@/common/user/types';
import { recoverFromError } from '@/core/recovery/actions';
import { restartPayload } from '@/core/recovery/restartPayload';
import { catchFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { restoreHealthData } from '@/feature/progress/healthSync/actions';
import { loginSuccess, logoutClearUserData, logoutUser } from '@/feature/signIn/login/actions';

/**
 * Milliseconds to wait until a sign-out has ended. The user's data is restored only after that, because the sign-out
 * would delete it.
 */
const SIGN_OUT_TIME = 1000;

const readSignIn = ({ token, accounttype, groupID, groupname, groupurl, userid }: Partial<UserState> = {}) => {
  const signIn = { token, accounttype, groupID, groupname, groupurl, userid };
  return Object.values(signIn).some((value) => value == null) ? null : (signIn as SignIn);
};

/**
 * After repeated crashes have led to a restart with an empty storage, signs in the same user again or, if the saved
 * data is incomplete, signs out. If the data can't be persisted, the next start tries again, unless the user has signed
 * out or another user has signed in.
 */
export const errorRecoveryEpic: Epic = (actions, _, { persistor }) => {
  /**
   * Deletes the data that was saved before the restart, but only after the restored data has been persisted: until
   * then, the saved data is the only copy.
   */
  const finish = defer(async () => {
    if (await persistor.flush()) await restartPayload.clear();
  }).pipe(ignoreElements(), catchFailure());

  let restored: SignIn | null = null;
  const outdated = merge(
    actions.pipe(ofType(logoutUser)),
    actions.pipe(
      ofType(loginSuccess),
      filter(({ payload }) => payload !== restored),
    ),
  ).pipe(mergeMap(() => defer(restartPayload.clear).pipe(ignoreElements(), catchFailure())));

  const recovered = actions.pipe(
    ofType(recoverFromError),
    mergeMap(({ payload: { user, healthData } }) => {
      const signIn = readSignIn(user);
      restored = signIn;
      if (!signIn) return concat(of(logoutUser()), finish);
      const signInAgain = [updateToken(signIn.token), restoreHealthData(healthData ?? {}), loginSuccess(signIn)];
      return concat(of(logoutClearUserData()), timer(SIGN_OUT_TIME).pipe(mergeMap(() => signInAgain)), finish);
    }),
  );
  return merge(recovered, outdated);
};
