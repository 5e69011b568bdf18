import { Download } from './api';

type Turn = {
  /** The same was asked for again, before this was answered. */
  next?: Turn;
  isOver: Promise<void>;
};

/** Until an answer on another line has surely arrived. */
const HEAD_START = 50;

/**
 * On slow lines answers come in any order. Here it is always the worst one: who asks for the same thing again while the first
 * answer is on its way gets the newer one first, and then the older one, which says what was so when it was asked for.
 */
export class Turns {
  private readonly last = new Map<string, Turn>();

  /** `end` waits for the newer answer, if there is one, and gives what is to be said after it. */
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
    // A copy, since the business goes on. A file is always the same.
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
