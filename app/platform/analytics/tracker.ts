import { sandbox } from '@/platform/sandbox/sandbox';
import type { Analytics, Properties } from './types';

/** An event, or with the name "$set" what is known of a user. */
export type Message = { userId?: string; event: string; properties: Properties };

/** Gives each message the user and the registered properties of its moment, and hands it on. */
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

/** The last messages of a build that has no account with the service, oldest first. */
export const recorded: Message[] = [];
/** For whoever looks into the browser's console, and for the journeys. */
if (sandbox) Object.assign(globalThis, { quillmoorUsage: recorded });

export const createRecorder = () =>
  createTracker((message) => {
    recorded.push(message);
    if (recorded.length > 200) recorded.shift();
  });
