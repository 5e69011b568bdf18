/*
 * Tests the socket against a fake `WebSocket` whose server side is played by the test. Each new
 * connection adds itself to a shared list, so the tests can count connections and act on an old
 * one after it has been replaced. Time is simulated, which makes the delays for signs of life and
 * reconnects exact.
 */
import { crashLogger } from '@/core/errors/crashLogger';
import { WS } from '@/core/socket/socket';

/** A connection from the server's point of view. */
class Line {
  /**
   * The standard values of `WebSocket`. They must exist here because this class replaces the
   * global one, constants included.
   */
  static CONNECTING = 0;
  static OPEN = 1;
  static CLOSING = 2;
  static CLOSED = 3;
  readyState = Line.CONNECTING;
  sent: string[] = [];
  /**
   * The handlers may be missing or null, so the methods below call them only if they are set.
   */
  onopen?: (() => void) | null;
  onmessage?: ((event: { data: string }) => void) | null;
  onerror?: (() => void) | null;
  onclose?: ((event: { code: number }) => void) | null;
  constructor(readonly address: string) {
    lines.push(this);
  }
  send(text: string) {
    this.sent.push(text);
  }
  close() {
    // Doesn't report the end of the connection. A test that needs it sets `CLOSED` and calls
    // `onclose` itself.
    this.readyState = Line.CLOSING;
  }
  open() {
    this.readyState = Line.OPEN;
    this.onopen?.();
  }
  say(data: string) {
    this.onmessage?.({ data });
  }
}
const lines: Line[] = [];
const last = () => lines[lines.length - 1];

const onMessage = jest.fn();
const signedIn = { accessToken: 'a', uuid: 'phone', onMessage };

beforeEach(() => {
  jest.useFakeTimers();
  // Empties the list in place, since the class and the helpers all refer to this same array.
  lines.length = 0;
  onMessage.mockReset();
  Object.assign(globalThis, { WebSocket: Line });
});

const opened = () => {
  const socket = new WS();
  socket.connect(signedIn);
  last().open();
  return socket;
};

test('connects once, and only while a user is signed in', () => {
  const socket = new WS();
  socket.connect({ ...signedIn, accessToken: undefined });
  // This check has a token but still opens nothing, because no earlier `connect` had one.
  socket.check(signedIn);
  expect(lines).toHaveLength(0);

  socket.connect(signedIn);
  expect(last().address).toMatch(
    /^wss:\/\/ws\.quillmoor\.com\/v03\/WebSocket\/GetConnection\?accessToken=a&uuid=phone$/,
  );
  // A message sent before the connection is open is dropped and not kept for later, as the empty
  // list below shows.
  socket.send('too early');
  last().open();
  // A newer token alone doesn't replace a connection that is open.
  socket.connect({ ...signedIn, accessToken: 'b' });
  socket.check({ ...signedIn, accessToken: 'b' });
  expect(lines).toHaveLength(1);
  expect(last().sent).toEqual([]);

  // The server closes the connection. The next check connects again, with the current token.
  socket.check(signedIn);
  last().readyState = Line.CLOSED;
  last().onclose?.({ code: 1000 });
  jest.advanceTimersByTime(60_000);
  expect(lines).toHaveLength(1);
  socket.check({ ...signedIn, accessToken: 'c' });
  expect(last().address).toMatch(/accessToken=c/);
});

test('a connection that is rejected because of an old token is opened once with the new one', () => {
  const socket = opened();
  socket.check({ ...signedIn, accessToken: 'b' });
  // The first rejection concerns token `a`, and `b` is known by then, so a second connection
  // opens. The next one concerns `b` itself. With no newer token another attempt would be
  // pointless, and the list ends there.
  for (const code of [4001, 4001]) {
    last().readyState = Line.CLOSED;
    last().onclose?.({ code });
  }
  expect(lines.map(({ address }) => /accessToken=(.)/.exec(address)?.[1])).toEqual(['a', 'b']);
});

test('sends a sign of life every half minute', () => {
  const socket = opened();
  // 60 seconds contain two intervals of 30, hence two entries before the message.
  jest.advanceTimersByTime(60_000);
  socket.send('{"type":"msg.typing"}');
  expect(last().sent).toEqual(['', '', '{"type":"msg.typing"}']);
  socket.close();
  jest.advanceTimersByTime(60_000);
  expect(last().sent).toHaveLength(3);
});

test('reconnects every ten seconds after an error, until it is closed', () => {
  const socket = opened();
  last().onerror?.();
  // One millisecond before the limit nothing may happen yet. The next step completes the ten
  // seconds.
  jest.advanceTimersByTime(9_999);
  expect(lines).toHaveLength(1);
  jest.advanceTimersByTime(1);
  expect(lines).toHaveLength(2);
  last().readyState = Line.CLOSED;
  last().onclose?.({ code: 1006 });
  jest.advanceTimersByTime(10_000);
  expect(lines).toHaveLength(3);
  last().onerror?.();
  // A reconnect is already scheduled here, and closing has to cancel it.
  socket.close();
  jest.advanceTimersByTime(60_000);
  expect(lines).toHaveLength(3);
});

test('calls `onReopen` for each connection except a first one that succeeds at once, since events may have been missed', () => {
  const onReopen = jest.fn();
  const socket = new WS();
  socket.connect({ ...signedIn, onReopen });
  last().open();
  expect(onReopen).not.toHaveBeenCalled();
  socket.close();
  // After `close` the same object connects again through a check. This is its second connection,
  // so it counts as a reopening.
  socket.check({ ...signedIn, onReopen });
  last().open();
  expect(onReopen).toHaveBeenCalledTimes(1);

  // The app started without a connection.
  new WS().connect({ ...signedIn, onReopen });
  // The first attempt of this new object fails before it opens. Its retry succeeds ten seconds
  // later and is reported, which brings the shared count to 2.
  last().readyState = Line.CLOSED;
  last().onerror?.();
  jest.advanceTimersByTime(10_000);
  last().open();
  expect(onReopen).toHaveBeenCalledTimes(2);
});

test("an event that can't be parsed or handled doesn't affect the next ones", () => {
  const record = jest.spyOn(crashLogger, 'recordError').mockReturnValue();
  opened();
  // Isn't JSON, so parsing fails. The next event parses but its handler throws. Each is recorded
  // once, which gives the two records expected below.
  last().say('<html>');
  onMessage.mockImplementationOnce(() => {
    throw new Error('no such thread');
  });
  last().say('{"type":"msg.new"}');
  // The null field must not reach the handler.
  last().say('{"type":"msg.update","linkInfo":null}');
  expect(record).toHaveBeenCalledTimes(2);
  expect(onMessage).toHaveBeenLastCalledWith({ type: 'msg.update' });
});

test('ignores events of a closed or replaced connection', () => {
  const socket = opened();
  const [first] = lines;
  socket.close();
  // The connection was closed on purpose, so neither its late message nor its error may have an
  // effect. The minute that follows shows that no reconnect was scheduled.
  first.say('{"type":"msg.new"}');
  first.onerror?.();
  jest.advanceTimersByTime(60_000);
  expect(lines).toHaveLength(1);

  socket.connect(signedIn);
  last().open();
  // A connection that is closing is no longer usable, so the check opens another. Events of the
  // old one must then leave the new one open.
  last().readyState = Line.CLOSING;
  const second = last();
  socket.check(signedIn);
  last().open();
  second.say('{"type":"msg.new"}');
  second.onerror?.();
  expect(last().readyState).toBe(Line.OPEN);
  expect(onMessage).not.toHaveBeenCalled();
});
