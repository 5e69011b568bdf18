/*
 * Runs the epics of token renewal against a fake server and a small store, and checks what happens
 * when the server rejects a token. `start` wires a real request service, the three epics and a
 * reducer together, and dispatches the start of the app, which installs the handler of rejected
 * tokens. A test then sends requests and compares the "Authorization" headers that reached the
 * server, the number of refreshes and the dispatched actions. `RefreshState` belongs to the module
 * and outlasts a test, so a test has to let its refresh finish; otherwise the requests of the next
 * one would wait for it.
 */
import { applyMiddleware, createStore } from 'redux';
import { firstValueFrom, lastValueFrom, Observable, of, throwError } from 'rxjs';
import { updateToken, userDocument } from '@/common/user/actions';
import * as User from '@/common/user/selectors';
import { userTypes } from '@/common/user/types';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import {
  loginSuccessInterceptEpic,
  logoutInterceptEpic,
  RefreshState,
  rehydrateInterceptEpic,
} from '@/core/server/tokenRefresh';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { logoutUser } from '@/feature/signIn/login/actions';
import { OAuth2Service } from '@/feature/signIn/login/service/oAuth2Service';

/**
 * One name gives both tokens: `token('old')` has the access token "old" and the refresh token
 * "old-refresh". So a header or a refresh request shows which token it was built from.
 */
const token = (name: string) => ({ token_type: 'Bearer', access_token: name, refresh_token: `${name}-refresh` });

// Jest moves this call above the imports, so the modules under test load the Android variant, too.
jest.mock('@/platform/http/sentOnce', () => jest.requireActual('@/platform/http/sentOnce.android'));

type Answers = Parameters<typeof fakeServer>[0];

/** A trainer in a client's session. The server rejects the trainer's token "old". */
const start = (refreshed: Answers, answer: Answers = acceptOnly('new')) => {
  // Must come before the service is created, which copies the adapter. Refreshes go to
  // `refreshed`, other requests to `answer`, so a test can script them separately.
  const requests = fakeServer((request) =>
    request.url.endsWith('/oAuth2/token') ? refreshed(request) : answer(request),
  );
  const service = new RequestService('https://api.quillmoor.com/v14');
  const setAuthData = jest.fn();
  // By default no other tab has stored a token, so a refresh asks the server, and storing takes no
  // time. Tests override these mocks to change that.
  const persistor = {
    readChangedSecrets: jest.fn(async (): Promise<object | undefined> => undefined),
    flush: jest.fn(),
  };
  // The refresh runs through the same service as the other requests, so it reaches the fake server
  // with the service's current headers.
  const middleware = createEpicMiddleware({
    User,
    RequestService: service,
    SharedGroupPrefs: { setAuthData },
    persistor,
    oAuth2Service: new OAuth2Service(service),
  } as unknown as Services);
  const dispatched: string[] = [];
  // The ids differ on purpose: a refresh has to be requested for the trainer, 7, and not for the
  // client, 99, whose session is open.
  const trainer = { userid: 7, accounttype: userTypes.trainer, token: token('old') };
  // Merges new tokens and user documents into the user, but ignores `logoutUser`. After a sign-out
  // the old token therefore stays in the store until the test replaces it.
  const store = createStore((state: any = { user: trainer, session: { userid: 99 } }, action: any) => {
    dispatched.push(action.type);
    const isUser = updateToken.match(action) || userDocument.match(action);
    return isUser ? { ...state, user: { ...state.user, ...(action.payload as object) } } : state;
  }, applyMiddleware(middleware));
  // The epics have to run before `appRehydrateFinished` is dispatched, or they would miss it and
  // no handler would be installed.
  middleware.run(combineEpics(loginSuccessInterceptEpic, rehydrateInterceptEpic, logoutInterceptEpic));
  service.updateHeaders(User.buildAuthHeader(store.getState()));
  store.dispatch(appRehydrateFinished());
  const refreshes = () => requests.filter(({ url }) => url.endsWith('/oAuth2/token'));
  // The tokens with which a path was requested, in the order of sending. Two entries mean that the
  // request was repeated.
  const authorizations = (url: string) =>
    requests.filter((request) => request.url.endsWith(url)).map(({ headers }) => headers.Authorization);
  return { store, service, requests, refreshes, authorizations, setAuthData, dispatched, persistor };
};

/**
 * Echoes the address on success. The message "Token expired" tells the refusal of a request from
 * the refusal of a refresh, for which a test uses another text.
 */
const acceptOnly =
  (name: string): Answers =>
  ({ url, headers }) =>
    headers.Authorization === `Bearer ${name}` ? { data: url } : { status: 401, data: { message: 'Token expired' } };

test('one refresh serves all requests whose old token was rejected', async () => {
  const { service, store, refreshes, authorizations, setAuthData } = start(() => ({ data: token('new') }));
  const hook = jest.fn((config) => config);
  service.client.interceptors.request.use(hook);

  // The first rejection starts the refresh. The others find it running or already finished, and
  // use its token.
  const answers = await Promise.all(['/a', '/b', '/c'].map((url) => service.read({ url, body: { url } })));
  expect(answers.map(({ data }) => data)).toEqual(['/a', '/b', '/c'].map((url) => service.host + url));

  expect(refreshes()).toHaveLength(1);
  expect(refreshes()[0]).toMatchObject({
    body: { userID: 7, refresh_token: 'old-refresh', grant_type: 'refresh_token' },
    headers: { Authorization: 'Bearer old', 'QL-From': 'mobile', 'Send-Once': 'true' },
  });
  expect(authorizations('/a')).toEqual(['Bearer old', 'Bearer new']);
  // Three calls for three first tries: neither the refresh nor the repeated requests pass through
  // this interceptor, so nothing it does is applied twice.
  expect(hook).toHaveBeenCalledTimes(3);
  expect(setAuthData).toHaveBeenCalledWith('new', 'new-refresh', 7, true);
  expect(store.getState().user.token).toEqual(token('new'));

  await service.read({ url: '/d' });
  expect(authorizations('/d')).toEqual(['Bearer new']);
});

test('a new token is stored before it is used, since after a kill the old one wouldn’t work any more', async () => {
  const { service, authorizations, persistor } = start(() => ({ data: token('new') }));
  const stored = later<boolean>();
  persistor.flush.mockReturnValue(stored.promise);
  const answer = service.read({ url: '/a' });
  // One turn of the event loop lets the refresh get as far as `flush`. If the request didn't wait
  // for the storing, its second try would already be in the list.
  await new Promise(setImmediate);
  expect(authorizations('/a')).toEqual(['Bearer old']);
  stored.give(true);
  await answer;
  expect(authorizations('/a')).toEqual(['Bearer old', 'Bearer new']);
});

test('the second response is checked like the first, and a second rejection reaches the caller', async () => {
  const { service, refreshes } = start(
    () => ({ data: token('new') }),
    (request) =>
      request.headers.Authorization === 'Bearer new' && request.url.endsWith('/a') ? { status: 404 } : { status: 401 },
  );
  // The repeated request keeps its configuration, so this function also judges the second
  // response: 401 fails and starts the renewal, then 404 counts as success.
  const validateStatus = (status: number) => status < 300 || status === 404;
  const [missing, refused] = await Promise.allSettled([
    service.read({ url: '/a', validateStatus }),
    service.read({ url: '/b' }),
  ]);
  expect(missing).toMatchObject({ value: { status: 404 } });
  expect(refused).toMatchObject({ reason: { response: { status: 401 } } });
  // The second 401 of "/b" doesn't start another refresh, because the repeated request bypasses
  // the service's handler.
  expect(refreshes()).toHaveLength(1);
});

test('a rejection that arrives after the refresh doesn’t start another one', async () => {
  const slow = later<object>();
  const accept = acceptOnly('new');
  const { service, refreshes, authorizations } = start(
    () => ({ data: token('new') }),
    (request) =>
      request.url.endsWith('/slow') && request.headers.Authorization === 'Bearer old' ? slow.promise : accept(request),
  );
  const straggler = service.read({ url: '/slow' });
  await service.read({ url: '/a' });
  // By now the service sends "Bearer new", while this request was refused with "Bearer old". The
  // difference shows that the token has been renewed meanwhile, so the request is repeated at
  // once.
  slow.give({ status: 401 });
  expect((await straggler).status).toBe(200);
  expect(authorizations('/slow')).toEqual(['Bearer old', 'Bearer new']);
  expect(refreshes()).toHaveLength(1);
});

test('a token that another tab has renewed is used, but not another user’s', async () => {
  const { service, store, refreshes, authorizations, persistor } = start(() => ({ data: token('new') }));
  // The stored token belongs to user 7, who is signed in here, so it replaces the request to the
  // server.
  persistor.readChangedSecrets.mockResolvedValueOnce({ userid: 7, token: token('new') });
  await service.read({ url: '/a' });
  expect(authorizations('/a')).toEqual(['Bearer old', 'Bearer new']);
  expect(store.getState().user.token).toEqual(token('new'));
  expect(refreshes()).toHaveLength(0);

  const other = start(() => ({ data: token('new') }));
  // User 8 isn't the one signed in here. Taking that token would send this user's requests in
  // another user's name, so the server is asked.
  other.persistor.readChangedSecrets.mockResolvedValueOnce({ userid: 8, token: token('ben') });
  await other.service.read({ url: '/a' });
  expect(other.refreshes()).toHaveLength(1);
});

test('a file transfer renews its token once, and ends at the sign-out', async () => {
  const { service } = start(() => ({ data: token('new') }));
  const sent: (string | undefined)[] = [];
  /** Accepts only the new token. A rejected upload fails with the plain status, a rejected download with the response. */
  const send = (failure: unknown) => (headers: Record<string, string>) => {
    sent.push(headers.Authorization);
    return headers.Authorization === 'Bearer new' ? of('stored') : throwError(() => failure);
  };
  expect(await firstValueFrom(service.authorize$(send(401)))).toBe('stored');
  // Puts the rejected token back, so that the second transfer has to renew it again, this time
  // after a failure that contains a response.
  service.updateHeaders({ Authorization: 'Bearer old' });
  expect(await firstValueFrom(service.authorize$(send({ response: { status: 401 } })))).toBe('stored');
  expect(sent).toEqual(['Bearer old', 'Bearer new', 'Bearer old', 'Bearer new']);
  // A failure other than 401 reaches the caller unchanged.
  await expect(firstValueFrom(service.authorize$(() => throwError(() => 404)))).rejects.toBe(404);

  const stopped = jest.fn();
  // This transfer doesn't end by itself, and its teardown is `stopped`. The default value shows
  // that the stream completed without a value; an error would reject the promise instead.
  const ended = lastValueFrom(
    service.authorize$(() => new Observable<string>(() => stopped)),
    { defaultValue: 'none' },
  );
  service.removeHeader('Authorization');
  expect(await ended).toBe('none');
  expect(stopped).toHaveBeenCalled();
});

test('a request that is cancelled during the refresh isn’t sent again', async () => {
  const refreshed = later<object>();
  const { service, authorizations } = start(() => refreshed.promise);
  const search = service.read$({ url: '/search' }).subscribe();
  const save = service.read({ url: '/save' });
  // Gives both requests time to be rejected and to wait for the refresh before one of them is
  // cancelled.
  await new Promise(setImmediate);
  search.unsubscribe();
  refreshed.give({ data: token('new') });
  await save;
  expect(authorizations('/search')).toEqual(['Bearer old']);
});

test('a refused refresh signs the user out once', async () => {
  const { service, refreshes, dispatched } = start(() => ({ status: 401, data: { message: 'Sign in again' } }));
  const results = await Promise.allSettled(['/a', '/b', '/c'].map((url) => service.read({ url })));
  for (const result of results)
    expect(result).toMatchObject({ reason: { response: { data: { message: 'Sign in again' } } } });
  // The three requests share one refresh, so its failure is handled once, although it reaches
  // three callers.
  expect(dispatched.filter((type) => type === logoutUser.type)).toHaveLength(1);

  // The sign-out has removed the handler. So this request fails with its own message, and no
  // refresh is tried.
  await expect(service.read({ url: '/d' })).rejects.toMatchObject({
    response: { data: { message: 'Token expired' } },
  });
  expect(refreshes()).toHaveLength(1);
});

// Neither case proves that the refresh token is invalid, as a 401 would. The second one is a page
// with status 200, as a network's sign-in page sends it: it must not replace the stored token.
test.each([
  ['fails', { status: 503 }],
  ['brings no token', { data: '<html>Sign in to this network</html>' }],
])('a refresh that %s leaves the user signed in, and the next refusal tries again', async (_what, answer) => {
  const { service, store, refreshes, dispatched } = start(() => answer);
  await expect(service.read({ url: '/a' })).rejects.toBeDefined();
  await expect(service.read({ url: '/b' })).rejects.toBeDefined();
  // A failed refresh also ends the running state. Otherwise "/b" would wait for a result that
  // doesn't come.
  expect(refreshes()).toHaveLength(2);
  expect(dispatched).not.toContain(logoutUser.type);
  expect(store.getState().user.token).toEqual(token('old'));
});

test.each([
  ['granted', { data: token('new') }, ['Bearer old', 'Bearer new']],
  ['refused', { status: 401 }, ['Bearer old']],
])('a refresh that is %s after the sign-out only serves the user’s last changes', async (_, answer, sent) => {
  const refreshed = later<object>();
  const { service, store, authorizations, setAuthData, dispatched } = start(() => refreshed.promise);
  const asked = service.read({ url: '/a' });
  await new Promise(setImmediate);

  store.dispatch(logoutUser());
  service.removeHeader('Authorization');
  // Now the store holds "ben-refresh" instead of "old-refresh", by which the running refresh
  // recognises that its user is gone.
  store.dispatch(userDocument({ userid: 8, token: token('ben') }));
  service.updateHeaders(User.buildAuthHeader(store.getState()));
  refreshed.give(answer);

  // The caller gets an error in both cases, even if the refresh is granted and "/a" is sent again
  // with the new token.
  await expect(asked).rejects.toBeDefined();
  await new Promise(setImmediate);
  expect(RefreshState.isRefreshing()).toBe(false);
  expect(store.getState().user.token).toEqual(token('ben'));
  expect(service.buildHeaders().Authorization).toBe('Bearer ben');
  expect(setAuthData).not.toHaveBeenCalled();
  // This is the sign-out that the test dispatched itself. A second one, after the refused refresh,
  // would sign out user 8.
  expect(dispatched.filter((type) => type === logoutUser.type)).toHaveLength(1);
  expect(authorizations('/a')).toEqual(sent);
});

test('only a rejected token is renewed, and only for a signed-in user', async () => {
  // The path names the status: "/403" is answered with 403.
  const { service, store, refreshes } = start(
    () => ({ data: token('new') }),
    ({ url }) => ({ status: Number(url.slice(-3)) }),
  );
  await expect(service.read({ url: '/403' })).rejects.toMatchObject({ response: { status: 403 } });
  await expect(service.read({ url: '/500' })).rejects.toMatchObject({ response: { status: 500 } });

  // The sign-out removes the handler, and the empty token keeps the next start from installing it
  // again. The service still sends its old header, so the 401 alone doesn't cause a refresh.
  store.dispatch(logoutUser());
  store.dispatch(updateToken(undefined));
  store.dispatch(appRehydrateFinished());
  await expect(service.read({ url: '/401' })).rejects.toMatchObject({ response: { status: 401 } });
  expect(refreshes()).toHaveLength(0);
});
