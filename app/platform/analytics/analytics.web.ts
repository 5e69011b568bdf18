/*
 * Sends each event or profile from the browser as its own request, or only records it if the build
 * has no token.
 */
import { build } from '@/platform/build/build';
import { createRecorder, createTracker, type Message } from './tracker';

/**
 * Made once per page load, so events without a user share this id until a reload.
 */
const stranger = `$device:${Math.random().toString(36).slice(2)}`;

/** Sends a message as a form, since browsers send forms without a CORS preflight request. */
const send = async (token: string, { userId = stranger, event, properties }: Message) => {
  const isProfile = event === '$set';
  // `token`, `time` and `distinct_id` come last, so an event's properties can't replace them.
  const message = isProfile
    ? { $token: token, $distinct_id: userId, $set: properties }
    : { event, properties: { ...properties, token, time: Date.now(), distinct_id: userId } };
  await fetch(`https://api-js.mixpanel.com/${isProfile ? 'engage' : 'track'}/`, {
    method: 'POST',
    body: new URLSearchParams({ data: JSON.stringify([message]) }),
    keepalive: true,
  });
};

const connect = (token: string) => createTracker((message) => send(token, message).catch(() => undefined));

export const analytics = build.mixpanelToken ? connect(build.mixpanelToken) : createRecorder();
