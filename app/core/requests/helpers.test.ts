import { EMPTY, firstValueFrom, lastValueFrom, NEVER, of, throwError, toArray } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { showInfo, showPromt } from '@/core/requests/actions';
import {
  catchFailure,
  checkConnectionBefore,
  getErrorResponseData,
  handleServerError,
  startWithEndWith,
} from '@/core/requests/helpers';
import { markUnanswered, nameLeftForm } from '@/core/server/failures';
import { network } from '@/platform/network/network';

jest.mock('@/platform/network/network');
jest.mock('@/core/errors/crashLogger', () => ({ crashLogger: { log: jest.fn(), recordError: jest.fn() } }));
const connected = (isConnected: boolean) => jest.mocked(network.isConnected).mockReturnValue(isConnected);

beforeEach(() => jest.clearAllMocks());

const on = { type: 'LOADING', payload: true };
const off = { type: 'LOADING', payload: false };

test('without a connection the user is told, and nothing is sent', async () => {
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

test('requests behind the connection check run side by side', async () => {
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
])('of the failure %j the user reads %p', async (failure, message) => {
  const shown = await lastValueFrom(handleServerError('Unable to save', [off])(failure).pipe(toArray()));
  expect(shown).toEqual([showInfo('Error', message), off]);
  expect(getErrorResponseData(failure)).toBe((failure as any)?.response?.data);
});

test('whoever has left a form reads which one it was', async () => {
  const failure = nameLeftForm(new Error('No'), 'Nutrition goal');
  const shown = await lastValueFrom(handleServerError('Unable to save')(failure));
  expect(shown).toEqual(showInfo('Nutrition goal', 'Unable to save'));
  const unanswered = nameLeftForm(markUnanswered(new Error('No')), 'Nutrition goal');
  const [unconfirmed] = await lastValueFrom(handleServerError('Unable to save')(unanswered).pipe(toArray()));
  expect(unconfirmed.payload).toMatchObject({
    title: 'Not confirmed',
    message: expect.stringMatching(/^Nutrition goal\nNo answer/),
  });
  const buttons = [{ text: 'Yes' }];
  const asked = await lastValueFrom(throwError(() => failure).pipe(catchFailure(showPromt('Sure?', 'All', buttons))));
  expect(asked).toEqual(showPromt('Sure?', 'Nutrition goal\nAll', buttons));
});

test('nobody hears of an answer that a sign-out has cut off', async () => {
  const cutOff = await firstValueFrom(EMPTY).catch((failure) => failure);
  expect(await lastValueFrom(handleServerError('Unable to save', [off])(cutOff).pipe(toArray()))).toEqual([off]);
  expect(await lastValueFrom(throwError(() => cutOff).pipe(catchFailure(off)))).toBe(off);
  expect(crashLogger.recordError).not.toHaveBeenCalled();
});

test.each([
  [on, off, [on, 'answer', off]],
  [undefined, off, ['answer', off]],
  [undefined, undefined, ['answer']],
])('a stream is put between %j and %j', async (first, last, expected) => {
  expect(await lastValueFrom(of('answer').pipe(startWithEndWith(first, last), toArray()))).toEqual(expected);
});

test('the last action does not follow a failure that passes through', async () => {
  const heard: unknown[] = [];
  throwError(() => 'failure')
    .pipe(startWithEndWith(on, off))
    .subscribe({ next: (value) => heard.push(value), error: (failure) => heard.push(failure) });
  expect(heard).toEqual([on, 'failure']);
});

test('a failure leaves a trace without secrets, and the stream goes on', async () => {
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
