import { EventEmitter } from 'expo';

export const NPSEmitAction = { show: 'showNPS' } as const;
type Kind = (typeof NPSEmitAction)[keyof typeof NPSEmitAction];
type Observer = (data: object) => void;

const kinds: readonly unknown[] = Object.values(NPSEmitAction);
const emitter = new EventEmitter<Record<Kind, Observer>>();

/** A session can begin before there is a screen: then the prompt waits for it. */
let isWaiting = false;

export const showNPS = () => {
  isWaiting = emitter.listenerCount(NPSEmitAction.show) === 0;
  emitter.emit(NPSEmitAction.show, {});
};

/** Returns the function that ends it. */
export const observe = (type: Kind, observer: Observer) => {
  if (typeof type !== 'string') throw new Error(`Type must be a string instead ${typeof type} found`);
  if (!kinds.includes(type)) throw new Error(`Unknow type ${type}. Type must be one of ${kinds.join()}`);
  if (typeof observer !== 'function') throw new Error(`observer must be a function instead ${typeof observer} found`);
  const subscription = emitter.addListener(type, observer);
  if (isWaiting) showNPS();
  return () => subscription.remove();
};
