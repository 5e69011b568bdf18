/*
 * Passes requests for a rating from the epics to whichever component observes them, over one
 * channel shared by the whole app.
 */
import { createChannel } from '@/core/channel/createChannel';

export const NPSEmitAction = { show: 'showNPS' } as const;
type Kind = (typeof NPSEmitAction)[keyof typeof NPSEmitAction];
type Observer = (data: object) => void;

/**
 * Typed as `unknown` so that `includes` accepts a value of any type. The checks in `observe` also
 * cover callers that bypass the types.
 */
const kinds: readonly unknown[] = Object.values(NPSEmitAction);
const prompts = createChannel<object>();

export const showNPS = () => prompts.send({});

/** Returns a function that removes the observer. */
export const observe = (type: Kind, observer: Observer) => {
  if (typeof type !== 'string') throw new Error(`Type must be a string instead ${typeof type} found`);
  if (!kinds.includes(type)) throw new Error(`Unknow type ${type}. Type must be one of ${kinds.join()}`);
  if (typeof observer !== 'function') throw new Error(`observer must be a function instead ${typeof observer} found`);
  return prompts.listen(observer);
};
