/**
 * Runs one scenario against the native and the web module. The fake `fetch` decodes each request's
 * form and hands the path and the messages to `sent`, whose calls the test then examines.
 */
const build = { mixpanelToken: 'token' };
jest.mock('@/platform/build/build', () => ({ build }));
jest.useFakeTimers();

const sent = jest.fn();
global.fetch = jest.fn(async (url, { body }) => {
  sent(new URL(url).pathname, ...JSON.parse(new URLSearchParams(String(body)).get('data') ?? ''));
  return { status: 200, json: async () => 1 };
}) as any;

test.each(['./analytics', './analytics.web'])('%s sends events and profiles of the identified user', async (file) => {
  const { analytics } = require(file);
  analytics.identify('5');
  analytics.register({ accountID: 10, appType: 'club' });
  analytics.track('Look', { accountID: 20 });
  analytics.setProfile({ appVersion: '1.0.0' });
  // JSON can't hold an object that contains itself. This failure must neither reach the caller nor
  // stop the other messages.
  const loop: Record<string, unknown> = {};
  loop.loop = loop;
  analytics.track('Can’t be sent', loop);
  await jest.advanceTimersByTimeAsync(15_000);

  // The event's own `accountID` 20 wins over the registered 10, while `appType` comes from
  // `register`.
  const properties = expect.objectContaining({ token: 'token', distinct_id: '5', accountID: 20, appType: 'club' });
  expect(sent).toHaveBeenCalledWith(
    '/engage/',
    expect.objectContaining({ $distinct_id: '5', $set: { appVersion: '1.0.0' } }),
  );
  const events = sent.mock.calls.flatMap(([path, ...messages]) => (path === '/track/' ? messages : []));
  expect(events).toContainEqual(expect.objectContaining({ event: 'Look', properties }));
  sent.mockClear();

  analytics.reset();
  // The native module resets in a promise callback, which gets its turn here.
  await jest.advanceTimersByTimeAsync(0);
  analytics.track('Open', {});
  await jest.advanceTimersByTimeAsync(15_000);
  const [, { properties: stranger }] = sent.mock.lastCall ?? [];
  expect(stranger).toMatchObject({ distinct_id: expect.stringMatching(/^\$device:/) });
  expect(stranger).not.toHaveProperty('appType');
  sent.mockClear();
});
