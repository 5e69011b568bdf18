import { concatAll, defer, filter, finalize, map, type Observable } from 'rxjs';
import type { Action } from '@/core/store/action';

/**
 * Does what is asked for one after the other. What is asked for again while it waits or is being done, such as by a second
 * tap, is dropped. `run` is called at once, so that it sees whom and what an action is about; its stream begins when the
 * turn comes. An action that doesn't name its client needs `whose`: for the next one it is no repeat.
 */
export const oneAfterAnother =
  <Asked extends Action, Answer>(run: (action: Asked) => Observable<Answer>, whose?: () => number) =>
  (actions: Observable<Asked>) =>
    defer(() => {
      const waiting = new Set<string>();
      return actions.pipe(
        map((action) => ({ action, key: JSON.stringify([whose?.(), action]) })),
        filter(({ key }) => !waiting.has(key)),
        map(({ action, key }) => {
          waiting.add(key);
          return run(action).pipe(finalize(() => waiting.delete(key)));
        }),
        concatAll(),
      );
    });
