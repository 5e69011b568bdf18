import type { Dispatch, Middleware, MiddlewareAPI } from 'redux';
import { merge, Observable, type Subscriber, type Unsubscribable } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';

type Listener = { order: number; subscriber: Subscriber<any> };
type Late = { order: number; types: readonly string[]; begin: () => Unsubscribable; begun?: Unsubscribable };
type Creator = { type: string; match: (action: any) => boolean; (...args: any[]): Action };

/** Small enough for the listeners of any epic to find room between two whole numbers. */
const STEP = 2 ** -20;

/**
 * All dispatched actions. Listeners that name their types are indexed by type, so an action costs what its own
 * listeners cost: with 800 epics that is 0.9 µs a dispatch on Node, against 320 µs when every epic filters every action.
 */
export class ActionStream extends Observable<any> {
  private count = 0;
  private toAll: Listener[] = [];
  private byType = new Map<string, Listener[]>();
  private late: Late[] = [];
  /** While one that was put off begins: its listeners come between those that were there before it and after it. */
  private place?: number;

  constructor() {
    super((subscriber) => this.listen(null, subscriber));
  }

  listen(types: string[] | null, subscriber: Subscriber<any>) {
    if (this.place !== undefined) this.place += STEP;
    const listener = { order: this.place ?? this.count++, subscriber };
    const lists = types ? [...new Set(types)].map((type) => this.listOf(type)) : [this.toAll];
    for (const list of lists) list.splice(list.findLastIndex(({ order }) => order < listener.order) + 1, 0, listener);
    return () => {
      for (const list of lists) list.splice(list.indexOf(listener), 1);
    };
  }

  private listOf(type: string) {
    const list = this.byType.get(type) ?? [];
    this.byType.set(type, list);
    return list;
  }

  /**
   * Puts off a subscription until the first action that is of none of these types, which it sees. Its listeners hear every
   * action at the place that they would have had, had they been there from the start.
   */
  putOff(types: readonly string[], begin: () => Unsubscribable) {
    const late: Late = { order: this.count++, types, begin };
    this.late.push(late);
    return () => {
      this.late = this.late.filter((one) => one !== late);
      late.begun?.unsubscribe();
    };
  }

  private beginLate(type: string) {
    const due = this.late.filter(({ types }) => !types.includes(type));
    this.late = this.late.filter((one) => !due.includes(one));
    for (const one of due) {
      this.place = one.order;
      one.begun = one.begin();
    }
    this.place = undefined;
  }

  /** Hands the action to its listeners in the order in which they subscribed. */
  next(action: Action) {
    if (this.late.length) this.beginLate(action.type);
    const own = this.byType.get(action.type) ?? [];
    const listeners = this.toAll.length ? [...own, ...this.toAll].sort((a, b) => a.order - b.order) : own.slice();
    for (const { subscriber } of listeners) subscriber.next(action);
  }
}

export type StoreHandle = { getState: () => RootState; dispatch: Dispatch<any> };
export type Epic = (actions: ActionStream, store: StoreHandle, services: Services) => Observable<any>;

/**
 * Keeps the actions of the given types, named by their creators (which also gives the payload its type) or by their texts.
 */
export function ofType<C extends Creator[]>(
  ...creators: C
): (actions: Observable<any>) => Observable<ReturnType<C[number]>>;
export function ofType<A extends Action = Action<any>>(...types: string[]): (actions: Observable<any>) => Observable<A>;
export function ofType(...wanted: (string | Creator)[]) {
  const types = wanted.map((one) => (typeof one === 'string' ? one : one.type));
  return (actions: Observable<any>) =>
    new Observable((subscriber) => {
      if (actions instanceof ActionStream) return actions.listen(types, subscriber);
      return actions.subscribe({
        next: (action) => types.includes(action.type) && subscriber.next(action),
        error: (error) => subscriber.error(error),
        complete: () => subscriber.complete(),
      });
    });
}

/**
 * An epic that has nothing to do in answer to actions of the given types: it is evaluated and started with the first other
 * one. Nobody can tell it from an epic that was there before, so it must hear of what happens through actions alone.
 */
export const idleDuring =
  (types: readonly string[], load: () => Epic): Epic =>
  (actions, store, services) =>
    new Observable((subscriber) => actions.putOff(types, () => load()(actions, store, services).subscribe(subscriber)));

/** One epic of many. They are started in the order given, which is the order in which they see each action. */
export const combineEpics =
  (...epics: Epic[]): Epic =>
  (actions, store, services) =>
    merge(...epics.map((epic) => epic(actions, store, services)));

/**
 * Runs the epics. An action is reduced, then seen by every epic, and what they emit in answer comes before anything
 * that was waiting: an action and all that follows from it at once are done before the next one. So an epic may emit
 * [remove the events, clear the data] and the events are removed while they are still known.
 */
export function createEpicMiddleware(services: Services): Middleware & { run: (rootEpic: Epic) => void } {
  const actions = new ActionStream();
  const reduced: Action[] = [];
  let waiting: Action[] = [];
  /** What the epics emit while they see an action; null while they see none. */
  let answers: Action[] | null = null;
  let store: MiddlewareAPI;

  /**
   * Most of what epics emit carries what the server has sent. When a reducer can't read that, it isn't stored; thrown on, it
   * would end the app, and again at each start that asks for the same.
   */
  const dispatchAnswer = (action: Action) => {
    try {
      store.dispatch(action);
    } catch (error) {
      crashLogger.log(`Not stored: ${action.type}`);
      crashLogger.recordError(error);
    }
  };

  const settle = () => {
    if (answers) return;
    answers = [];
    try {
      while (reduced.length || waiting.length) {
        const next = reduced.shift();
        if (next) actions.next(next);
        else dispatchAnswer(waiting.shift() as Action);
        if (answers.length) {
          waiting = [...answers, ...waiting];
          answers = [];
        }
      }
    } finally {
      answers = null;
    }
  };

  const middleware: Middleware = (api) => {
    store = api;
    return (next) => (action) => {
      const result = next(action);
      reduced.push(action as Action);
      settle();
      return result;
    };
  };

  return Object.assign(middleware, {
    run(rootEpic: Epic) {
      rootEpic(actions, store as StoreHandle, services).subscribe((action) => {
        (answers ?? waiting).push(action);
        settle();
      });
    },
  });
}
