import { Download } from './api';

type Turn = {
  /** The same request, if it was repeated before this response. */
  next?: Turn;
  isOver: Promise<void>;
};

/** The time after which the newer response has certainly arrived, in milliseconds. */
const HEAD_START = 50;

/**
 * Simulates the worst order of responses on a slow connection. If a request is repeated before its response, the newer response
 * arrives first. Then the older one follows, with outdated data.
 */
export class Turns {
  private readonly last = new Map<string, Turn>();

  /**
   * Begins a request. `end` waits for the newer response, if there is one, and returns the outdated response to send after it.
   */
  async begin(key: string, read: () => Promise<unknown>) {
    let finish = () => {};
    const turn: Turn = {
      isOver: new Promise((resolve) => {
        finish = resolve;
      }),
    };
    const former = this.last.get(key);
    if (former) former.next = turn;
    this.last.set(key, turn);
    // Copy the response, because the data may change before it is sent. Files never change, so they need no copy.
    const early = await read().then(
      (answer) => (answer instanceof Download ? undefined : JSON.parse(JSON.stringify(answer ?? null))),
      () => undefined,
    );
    return {
      end: async () => {
        if (this.last.get(key) === turn) this.last.delete(key);
        await turn.next?.isOver;
        setTimeout(finish, HEAD_START);
        return turn.next && early;
      },
    };
  }
}
