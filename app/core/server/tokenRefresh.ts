import { filter, ignoreElements, tap } from 'rxjs';
import { updateToken } from '@/common/user/actions';
import type { Token } from '@/common/user/types';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import type { RequestFailure } from '@/core/server/types';
import { type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { loginSuccess, logoutClearUserData, logoutUser } from '@/feature/signIn/login/actions';
import { axios } from '@/platform/http/axios';
import { tabs } from '@/platform/tabs/tabs';

type Outcome = { response: Token } | { error: unknown };
type Subscriber = (outcome: Outcome) => void;

/** The refresh that is running, if any, and the requests that wait for it, in the order in which they failed. */
export const RefreshState = {
  UNSAFE_isRefreshing: false,
  subscribers: [] as Subscriber[],

  isRefreshing: () => RefreshState.UNSAFE_isRefreshing,
  refreshStarted() {
    RefreshState.UNSAFE_isRefreshing = true;
  },
  addSubscription(subscriber: Subscriber) {
    RefreshState.subscribers.push(subscriber);
  },
  onRefreshed: (response: Token) => settle({ response }),
  onError: (error: unknown) => settle({ error }),
};

const settle = (outcome: Outcome) => {
  const waiting = RefreshState.subscribers;
  RefreshState.UNSAFE_isRefreshing = false;
  RefreshState.subscribers = [];
  for (const subscriber of waiting) subscriber(outcome);
};

const authorize = ({ token_type, access_token }: Token) => `${token_type} ${access_token}`;

/**
 * Sends a rejected request again with the new token. Doesn't use the request service, because that would renew the
 * token once more if the server rejects the new one, too. Here the caller gets that error.
 */
const sendAgain = ({ config }: RequestFailure, Authorization: string) =>
  axios.request({ ...config, headers: { ...config?.headers, Authorization } });

const refresh = async (
  { access_token, refresh_token }: Token,
  { getState, dispatch }: StoreHandle,
  { User, RequestService, SharedGroupPrefs, oAuth2Service, persistor }: Services,
) => {
  const state = getState();
  const userID = User.id(state, true);
  /**
   * True if the same user is still signed in. During the refresh the user may sign out, and another user may sign in.
   */
  const isStillSignedIn = () => User.refreshToken(getState()) === refresh_token;

  /** Reads a new token that another browser tab may have stored: all tabs share one refresh token, which works only once. */
  const getToken = async (): Promise<Token> => {
    const changed = await persistor.readChangedSecrets('user').catch(crashLogger.recordError);
    if (changed?.token && changed.userid === userID) return changed.token;
    return (await oAuth2Service.refreshToken(userID, refresh_token, access_token)).data;
  };

  try {
    return await tabs.inTurn('token', async () => {
      const token = await getToken();
      // After a sign-out the new token is only used for the user's last changes, which are still sent.
      if (!isStillSignedIn()) return token;
      RequestService.updateHeaders({ Authorization: authorize(token) });
      SharedGroupPrefs.setAuthData(token.access_token, token.refresh_token, userID, User.isTrainer(state));
      dispatch(updateToken(token));
      // Stores the new token at once, because the old one doesn't work any more: other browser tabs need the new one,
      // and so does the next start if the app is killed.
      await persistor.flush();
      return token;
    });
  } catch (failure) {
    if ((failure as RequestFailure).response?.status === 401 && isStillSignedIn()) dispatch(logoutUser());
    throw failure;
  }
};

/** Returns the "Authorization" header that replaces a rejected one. */
const renewToken = (store: StoreHandle, services: Services) => async (refused: string) => {
  const { User, RequestService } = services;
  if (!RefreshState.isRefreshing()) {
    // If the token was renewed while this request was running, return the new token without another refresh.
    const { Authorization } = RequestService.buildHeaders();
    if (Authorization !== refused) return Authorization;

    RefreshState.refreshStarted();
    refresh(User.token(store.getState()) as Token, store, services).then(
      RefreshState.onRefreshed,
      RefreshState.onError,
    );
  }
  const token = await new Promise<Token>((resolve, reject) => {
    RefreshState.addSubscription((outcome) =>
      'response' in outcome ? resolve(outcome.response) : reject(outcome.error),
    );
  });
  return authorize(token);
};

/** Installs the handler of rejected tokens after each sign-in, and after each start with a signed-in user. */
const installOn =
  (trigger: typeof loginSuccess | typeof appRehydrateFinished): Epic =>
  (actions, store, services) => {
    const { User, RequestService } = services;
    const renew = renewToken(store, services);
    /** Renews a rejected token, and sends the rejected request again. */
    const handleUnauthorized = async (failure: RequestFailure) => {
      const refused = failure.config?.headers.Authorization;
      // Don't repeat a request that was sent without a token. A user may have signed in since, and the request would be
      // sent in that user's name.
      if (failure.response?.status !== 401 || !refused || !User.token(store.getState())) throw failure;
      return sendAgain(failure, await renew(refused as string));
    };
    return actions.pipe(
      ofType(trigger),
      filter(() => Boolean(User.token(store.getState()))),
      tap(() => RequestService.addResponseInterceptor((response) => response, handleUnauthorized, renew)),
      ignoreElements(),
    );
  };

export const loginSuccessInterceptEpic = installOn(loginSuccess);
export const rehydrateInterceptEpic = installOn(appRehydrateFinished);

export const logoutInterceptEpic: Epic = (actions, _store, { RequestService }) =>
  actions.pipe(
    ofType(logoutUser, logoutClearUserData),
    tap(() => RequestService.removeResponseInterceptor()),
    ignoreElements(),
  );
