import { sandbox } from '@/platform/sandbox/sandbox';
import type { Analytics, Properties } from './types';

/** A message to the analytics service: an event, or the properties to save in the user's profile if the name is "$set". */
export type Message = { userId?: string; event: string; properties: Properties };

/** Adds the current user and the registered properties to each message, and passes it to `deliver`. */
export const createTracker = (deliver: (message: Message) => void): Analytics => {
  let userId: string | undefined;
  let registered: Properties = {};
  return {
    track: (event, properties) => deliver({ userId, event, properties: { ...registered, ...properties } }),
    identify: (id) => {
      userId = id;
    },
    register: (properties) => {
      registered = { ...registered, ...properties };
    },
    setProfile: (properties) => deliver({ userId, event: '$set', properties }),
    reset: () => {
      userId = undefined;
      registered = {};
    },
  };
};

/** The latest messages in builds without an analytics account, oldest first. */
export const recorded: Message[] = [];
/** Lets developers read the messages in the browser's console, and end-to-end tests check them. */
if (sandbox) Object.assign(globalThis, { quillmoorUsage: recorded });

export const createRecorder = () =>
  createTracker((message) => {
    recorded.push(message);
    if (recorded.length > 200) recorded.shift();
  });
