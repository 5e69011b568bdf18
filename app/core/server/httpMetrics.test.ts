/*
 * Checks which calls the HTTP tracing makes on a faked performance monitor and a mocked crash
 * reporter while a real `RequestService` talks to a fake server. `traced` hands out one shared
 * `metric`, so the tests can read the whole life of a trace from the calls on that object. The
 * user id is module state of the tracing and outlives a test; the first test leaves it empty
 * again.
 */
import { of } from 'rxjs';
import { appLoggedIn, clearData } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { httpMetricsUserEpic, setUserId, setupHttpMetricCollection } from '@/core/server/httpMetrics';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import { performanceMonitor } from '@/platform/performance/performance';

jest.mock('@/platform/performance/performance', () => ({
  performanceMonitor: { enable: jest.fn(), httpMetric: jest.fn() },
}));
jest.mock('@/core/errors/crashLogger');

const traced = jest.mocked(performanceMonitor.httpMetric);
const metric = {
  start: jest.fn(),
  stop: jest.fn(),
  putAttribute: jest.fn(),
  setHttpResponseCode: jest.fn(),
  setResponseContentType: jest.fn(),
};

beforeEach(() => {
  jest.clearAllMocks();
  // `clearAllMocks` forgets the calls but keeps the implementations, so this also replaces the
  // throwing one that a test below installs.
  traced.mockReturnValue(metric);
});

const serviceAt = (host: string) => {
  const service = new RequestService(host);
  setupHttpMetricCollection(service.client.interceptors);
  return service;
};

test('traces each request once, from its start to its answer, under the name of the user', async () => {
  fakeServer(() => ({ status: 201 }));
  const service = serviceAt('https://api.quillmoor.com/v14');
  // A second setup on the same interceptors has to eject the first pair of hooks. Otherwise the
  // request below would be traced twice.
  setupHttpMetricCollection(service.client.interceptors);
  await setUserId(7);
  await service.read({ url: '/a' });
  expect(traced.mock.calls).toEqual([['https://api.quillmoor.com/v14/a', 'POST']]);
  expect(metric.start).toHaveBeenCalledTimes(1);
  expect(metric.putAttribute.mock.calls).toEqual([['userId', '7']]);
  expect(metric.setHttpResponseCode).toHaveBeenCalledWith(201);
  expect(metric.setResponseContentType).toHaveBeenCalledWith('application/json');
  expect(metric.stop).toHaveBeenCalledTimes(1);

  // An empty id is falsy, so no attribute is written and the count stays at the 1 from the first
  // request.
  await setUserId('');
  await service.read({ url: '/b' });
  expect(metric.putAttribute).toHaveBeenCalledTimes(1);
});

// `join` adds a slash only if neither side has one, and drops the base for an absolute address.
// `trace` isn't among the known methods, so it is traced as GET.
test.each([
  ['https://a.org/', '/b', 'patch', 'https://a.org//b', 'PATCH'],
  ['https://a.org', 'b', 'trace', 'https://a.org/b', 'GET'],
  ['https://a.org', 'https://b.org/c', 'post', 'https://b.org/c', 'POST'],
])('%s and %s with %s are traced as %s', async (baseURL, url, method, address, known) => {
  fakeServer(() => ({}));
  await serviceAt('https://a.org').client.request({ baseURL, url, method });
  expect(traced).toHaveBeenCalledWith(address, known);
});

test('a failed request ends its trace, and leaves a line unless its token was refused', async () => {
  fakeServer(({ url }) => {
    // This error has no `config`, so its log line gets the `no-…` defaults and there is no metric
    // to finish.
    if (url.endsWith('down')) throw Object.assign(new Error('Network Error'), { isAxiosError: true });
    return { status: Number(url.slice(-3)) };
  });
  const service = serviceAt('https://a.org');
  for (const url of ['/401', '/500', '/down']) await expect(service.read({ url })).rejects.toBeDefined();

  const line = { type: 'http-error', method: 'post', url: '/500', status: 500 };
  const lines = jest.mocked(crashLogger.log).mock.calls.map(([text]) => JSON.parse(text));
  expect(lines).toEqual([line, { type: 'http-error', method: 'no-method', url: 'no-url', status: 'no-status' }]);
  expect(metric.putAttribute).toHaveBeenCalledWith('errorType', 'response-error');
});

test('a monitor that fails never gets in the way', async () => {
  fakeServer(() => ({ data: 'answer' }));
  // Without a metric the config gets no metadata, and `finish` returns early when the answer
  // comes.
  traced.mockImplementation(() => {
    throw new Error('no monitor');
  });
  expect((await serviceAt('https://a.org').read({ url: '/a' })).data).toBe('answer');
  traced.mockReturnValue({ ...metric, setHttpResponseCode: traced as never });
  expect((await serviceAt('https://a.org').read({ url: '/a' })).data).toBe('answer');
  expect(metric.stop).toHaveBeenCalled();
});

test('traces and crash reports go under the name of whoever is signed in', async () => {
  fakeServer(() => ({}));
  const follow = (action: object, id: number) =>
    httpMetricsUserEpic(
      of(action) as any,
      { getState: () => ({}) } as any,
      { User: { id: () => id } } as any,
    ).subscribe();

  follow(appLoggedIn(), 7);
  await serviceAt('https://a.org').read({ url: '/b' });
  expect(metric.putAttribute).toHaveBeenCalledWith('userId', '7');
  expect(crashLogger.setUserId).toHaveBeenCalledWith(7);

  // An id of 0 is falsy, so the epic clears the tracking info instead of setting a user.
  follow(clearData(), 0);
  expect(crashLogger.clearTrackingInfo).toHaveBeenCalledTimes(1);
});
