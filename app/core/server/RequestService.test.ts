import { EMPTY, firstValueFrom } from 'rxjs';
import { RequestContext } from '@/core/server/context';
import { RequestService } from '@/core/server/RequestService';
import { reception, wasRefused } from '@/core/server/reception';
import { records } from '@/core/server/records';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { NotedPayment, RequestFailure } from '@/core/server/types';

jest.mock('@/platform/http/sentOnce', () => jest.requireActual('@/platform/http/sentOnce.android'));

const host = 'https://api.quillmoor.com/v14';

test('sends a request when it is subscribed, to the host or to a whole address', async () => {
  const requests = fakeServer(() => ({ data: { groups: [] } }));
  const service = new RequestService(host);
  service.updateHeaders({ Units: '{"unitWeight":"kg"}' });

  const lookup$ = service.read$({ url: 'group/getList', body: { email: 'ada@northside.fit' } });
  expect(requests).toHaveLength(0);
  expect(await service.read({ url: '/calendar/getList', timeout: 10 })).toEqual({ data: { groups: [] }, status: 200 });
  await service.read({ url: 'https://elsewhere.org/page', method: 'GET' });
  await service.read({ url: '/list', baseURL: 'https://ms.quillmoor.com/apims/personalCalendar/v1' });
  lookup$.subscribe();

  expect(requests.map(({ method, url }) => `${method} ${url}`)).toEqual([
    `post ${host}/calendar/getList`,
    'get https://elsewhere.org/page',
    'post https://ms.quillmoor.com/apims/personalCalendar/v1/list',
    `post ${host}/group/getList`,
  ]);
  expect(requests[0].timeout).toBe(10);
  expect(requests[3]).toMatchObject({
    body: { email: 'ada@northside.fit' },
    headers: { 'Content-Type': 'application/json', 'QL-From': 'mobile', Units: '{"unitWeight":"kg"}' },
  });
  expect(service.units()).toEqual({ unitWeight: 'kg' });
});

test('a change is repeated only by the app, never by an Android phone’s network code', async () => {
  const requests = fakeServer(() => ({ data: { id: 1 } }));
  const service = new RequestService(host);
  const url = 'payment/make';
  await service.read({ url });
  const record = records.profile(1);
  const changes = [
    service.charge$({ url }, {} as NotedPayment),
    service.sendOnce$({ url }),
    service.add$({ url }, { find$: () => EMPTY }),
    service.set$({ url, record, body: {} }),
  ];
  for (const change$ of changes) await firstValueFrom<unknown>(change$);
  expect(requests.map(({ headers }) => headers['Send-Once'])).toEqual([undefined, ...changes.map(() => 'true')]);
});

test('an error code in a successful response counts as a refusal, and not as a missing connection', async () => {
  let code = 0;
  fakeServer(() => ({ data: { code } }));
  Object.assign(reception, { missedAt: 1, refusedAt: 0 });
  const service = new RequestService(host);
  await service.read({ url: '/list' });
  expect(wasRefused()).toBe(false);
  code = 9;
  await service.read({ url: '/list' });
  expect(wasRefused()).toBe(true);
});

test('a null from the server becomes undefined, at any depth', async () => {
  const users = [{ id: 5, firstName: null, tags: { user: null, system: ['a', null] }, isFrontdesk: false }, null];
  fakeServer(({ url }) => ({ data: url.endsWith('/list') ? { users, total: 0, next: null } : null }));
  const service = new RequestService(host);
  const { data } = await service.read({ url: '/list' });
  // `toStrictEqual`, since `toEqual` ignores fields that are `undefined`.
  expect(data).toStrictEqual({ users: [{ id: 5, tags: { system: ['a'] }, isFrontdesk: false }], total: 0 });
  expect((await service.read({ url: '/nothing' })).data).toBeUndefined();
});

test.each([
  ['/group/getSettings', '<!doctype html>'],
  ['/group/getSettings', 'Please sign in'],
  ['/group/getSettings', ''],
  ['/page.ashx?mode=connect', '\n<html>'],
])('the sign-in page of a Wi-Fi network isn’t accepted as a response of %s: "%s"', async (url, data) => {
  fakeServer(() => ({ data, type: 'text/html; charset=utf-8' }));
  const refused = new RequestService(host).read({ url });
  await expect(refused).rejects.toMatchObject({ code: 'ERR_BAD_RESPONSE' });
});

test.each(['https://partner.example/sign-in', { id: 5 }])(
  'a response is read although it is sent as a page: %j',
  async (data) => {
    fakeServer(() => ({ data, type: 'text/html' }));
    expect((await new RequestService(host).read({ url: '/page.ashx?mode=connect' })).data).toEqual(data);
  },
);

test('only the business’s own servers get the token, and only their refusals reach the handler', async () => {
  const requests = fakeServer(() => ({ status: 401 }));
  const service = new RequestService(host);
  const onFailure = jest.fn((failure: RequestFailure) => Promise.reject(failure));
  service.addResponseInterceptor((response) => response, onFailure);
  service.updateHeaders({ Authorization: 'Bearer ada' });
  const own = ['/profile', 'https://media.quillmoor.com/7.jpg'];
  const foreign = [
    'https://elsewhere.org/7.jpg',
    '//elsewhere.org/7.jpg',
    'http://api.quillmoor.com/7.jpg',
    'https://elsewhere.org\\@api.quillmoor.com/7.jpg',
  ];
  for (const url of [...own, ...foreign]) await service.read({ url }).catch(() => undefined);
  expect(requests.map(({ headers }) => headers.Authorization)).toEqual([
    ...own.map(() => 'Bearer ada'),
    ...foreign.map(() => undefined),
  ]);
  // The handler would send a refused request again with a new token, so it must not see the responses of other servers.
  expect(onFailure).toHaveBeenCalledTimes(own.length);
});

test('a refusal keeps the server’s message, unless the caller accepts its status', async () => {
  fakeServer(() => ({ status: 404, data: { code: 20, message: 'No such day' } }));
  const service = new RequestService(host);
  const refused = service.read({ url: '/bodyStats/get' });
  await expect(refused).rejects.toMatchObject({
    response: { status: 404, data: { code: 20, message: 'No such day' } },
  });
  const validateStatus = (status: number) => status < 300 || status === 404;
  expect((await service.read({ url: '/bodyStats/get', validateStatus })).status).toBe(404);
});

test('unsubscribing cancels the request', () => {
  const requests = fakeServer(() => later<object>().promise);
  new RequestService(host).read$({ url: '/search' }).subscribe().unsubscribe();
  new RequestService(host).read$({ url: '/search' }).subscribe();
  expect(requests.map(({ isCancelled }) => isCancelled())).toEqual(requests.map((_, index) => index === 0));
});

test('one pair of handlers gets the responses of all hosts, until it is replaced or removed', async () => {
  fakeServer(({ url }) => ({ status: url.endsWith('/refused') ? 401 : 200, data: 'as sent' }));
  const context = new RequestContext();
  const api = new RequestService(host, context);
  const files = new RequestService('https://ms.quillmoor.com/apims', context);
  const mend = (data: string) => async (failure: RequestFailure) => ({ ...failure.response!, status: 200, data });

  api.addResponseInterceptor((response) => ({ ...response, data: 'first' }), mend('first'));
  api.addResponseInterceptor((response) => ({ ...response, data: 'seen' }), mend('mended'));
  expect((await api.read({ url: '/a' })).data).toBe('seen');
  expect((await files.read({ url: '/refused' })).data).toBe('mended');

  api.removeResponseInterceptor();
  expect((await api.read({ url: '/a' })).data).toBe('as sent');
  await expect(files.read({ url: '/refused' })).rejects.toMatchObject({ response: { status: 401 } });
});

test('the responses for a user who has signed out don’t reach the next user', async () => {
  const answered = later<void>();
  const requests = fakeServer(async ({ headers }) => {
    await answered.promise;
    return { status: headers.Authorization ? 401 : 200 };
  });
  const context = new RequestContext();
  const service = new RequestService(host, context);
  const other = new RequestService('https://ms.quillmoor.com/apims', context);
  const onFailure = jest.fn();
  service.addResponseInterceptor((response) => response, onFailure);

  const heard: string[] = [];
  const listen = (name: string) => ({
    next: () => heard.push(`${name} answered`),
    complete: () => heard.push(`${name} ended`),
  });
  service.updateHeaders({ Authorization: 'Bearer ada' });
  service.read$({ url: '/profile' }).subscribe(listen('profile'));
  other.read$({ url: '/file' }).subscribe(listen('file'));
  service.removeHeader('Authorization');
  service.read$({ url: '/user/logout' }).subscribe(listen('sign-out'));
  service.updateHeaders({ Authorization: 'Bearer ben' });
  expect(heard).toEqual(['profile ended', 'file ended']);
  // Changes that the user has just saved are still sent.
  expect(requests.some(({ isCancelled }) => isCancelled())).toBe(false);

  answered.give();
  await new Promise(setImmediate);
  expect(heard.slice(2)).toEqual(['sign-out answered', 'sign-out ended']);
  // Otherwise the handler would send the request again as the next user.
  expect(onFailure).not.toHaveBeenCalled();
  expect(requests.map(({ headers }) => headers.Authorization)).toEqual(['Bearer ada', 'Bearer ada', undefined]);
});
