import { EMPTY, firstValueFrom, lastValueFrom, NEVER, of, throwError, toArray } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { showInfo, showPromt } from '@/core/requests/actions';
import {
  catchFailure,
  checkConnectionBefore,
  getErrorResponseData,
  getReason,
  handleServerError,
  startWithEndWith,
} from '@/core/requests/helpers';
import { markMaybeApplied, nameLeftForm } from '@/core/server/failures';
import { strings } from '@/core/strings/strings';
import { network } from '@/platform/network/network';

jest.mock('@/platform/network/network');
jest.mock('@/core/errors/crashLogger', () => ({ crashLogger: { log: jest.fn(), recordError: jest.fn() } }));
const connected = (isConnected: boolean) => jest.mocked(network.isConnected).mockReturnValue(isConnected);

beforeEach(() => jest.clearAllMocks());

const on = { type: 'LOADING', payload: true };
const off = { type: 'LOADING', payload: false };

test('without a connection, shows a message and sends nothing', async () => {
  const send = jest.fn((name: string) => of(name));
  connected(false);
  expect(await lastValueFrom(of('a').pipe(checkConnectionBefore(send)))).toEqual(
    showInfo('', 'Please check your internet connection'),
  );
  expect(await lastValueFrom(of('a').pipe(checkConnectionBefore(send, 'Unable to move', 'Sorry')))).toEqual(
    showInfo('Sorry', 'Unable to move'),
  );
  expect(send).not.toHaveBeenCalled();
});

test('several requests after the connection check run at the same time', async () => {
  connected(true);
  const heard: string[] = [];
  of('slow', 'quick')
    .pipe(checkConnectionBefore((name) => (name === 'slow' ? NEVER : of(name))))
    .subscribe((name) => heard.push(String(name)));
  await new Promise(setImmediate);
  expect(heard).toEqual(['quick']);
});

test.each([
  [{ response: { data: { code: 20, message: 'Name taken' } } }, 'Name taken'],
  [{ response: { data: { code: 20, message: '' } } }, 'Unable to save'],
  [{ response: { data: '<html>Bad gateway</html>' } }, 'Unable to save'],
  [{ message: 'Network Error' }, 'Unable to save'],
  [new TypeError('undefined is not a function'), 'Unable to save'],
  [503, 'Unable to save'],
  [undefined, 'Unable to save'],
])('for the failure %j, the message is %p', async (failure, message) => {
  const shown = await lastValueFrom(handleServerError('Unable to save', [off])(failure).pipe(toArray()));
  expect(shown).toEqual([showInfo('Error', message), off]);
  expect(getErrorResponseData(failure)).toBe((failure as any)?.response?.data);
});

test.each([
  ['no response', {}, strings.dialogs.errorNoConnection],
  ['a response without a message', { response: { status: 500, data: '' } }, 'Please call us'],
  ['a response with a message', { response: { status: 406, data: { message: 'Too late' } } }, 'Too late'],
])('the reason of a failure with %s', (_what, failure, reason) => {
  expect(getReason(failure, 'Please call us')).toBe(reason);
});

test('a message after the user has left the form names the form', async () => {
  const failure = nameLeftForm(new Error('No'), 'Nutrition goal');
  const shown = await lastValueFrom(handleServerError('Unable to save')(failure));
  expect(shown).toEqual(showInfo('Nutrition goal', 'Unable to save'));
  const unanswered = nameLeftForm(markMaybeApplied(new Error('No')), 'Nutrition goal');
  const [unconfirmed] = await lastValueFrom(handleServerError('Unable to save')(unanswered).pipe(toArray()));
  expect(unconfirmed.payload).toMatchObject({
    title: 'Not confirmed',
    message: expect.stringMatching(/^Nutrition goal\nNo answer/),
  });
  const buttons = [{ text: 'Yes' }];
  const asked = await lastValueFrom(throwError(() => failure).pipe(catchFailure(showPromt('Sure?', 'All', buttons))));
  expect(asked).toEqual(showPromt('Sure?', 'Nutrition goal\nAll', buttons));
});

test('a request that a sign-out has cancelled shows no message', async () => {
  const cutOff = await firstValueFrom(EMPTY).catch((failure) => failure);
  expect(await lastValueFrom(handleServerError('Unable to save', [off])(cutOff).pipe(toArray()))).toEqual([off]);
  expect(await lastValueFrom(throwError(() => cutOff).pipe(catchFailure(off)))).toBe(off);
  expect(crashLogger.recordError).not.toHaveBeenCalled();
});

test.each([
  [on, off, [on, 'answer', off]],
  [undefined, off, ['answer', off]],
  [undefined, undefined, ['answer']],
])('adds %j before and %j after the stream', async (first, last, expected) => {
  expect(await lastValueFrom(of('answer').pipe(startWithEndWith(first, last), toArray()))).toEqual(expected);
});

test("doesn't add the last action after an error", async () => {
  const heard: unknown[] = [];
  throwError(() => 'failure')
    .pipe(startWithEndWith(on, off))
    .subscribe({ next: (value) => heard.push(value), error: (failure) => heard.push(failure) });
  expect(heard).toEqual([on, 'failure']);
});

test('a failure is logged without secrets, and the stream continues', async () => {
  const bug = new TypeError('undefined is not a function');
  const config = { url: '/file/get?token=secret', headers: { Authorization: 'Bearer secret' } };
  const refused = { isAxiosError: true, config, response: { status: 406, data: { code: 20, message: 'Jo has it' } } };
  const unanswered = { isAxiosError: true, config, code: 'ERR_NETWORK' };
  for (const failure of [bug, refused, unanswered]) {
    expect(await lastValueFrom(throwError(() => failure).pipe(catchFailure(on, off), toArray()))).toEqual([on, off]);
  }
  expect(jest.mocked(crashLogger.recordError).mock.calls).toEqual([[bug]]);
  expect(jest.mocked(crashLogger.log).mock.calls).toEqual([
    ['Request failed: /file/get, 406 20'],
    ['Request failed: /file/get, ERR_NETWORK'],
  ]);
});
