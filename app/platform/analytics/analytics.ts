import { Mixpanel } from 'mixpanel-react-native';
import { build } from '@/platform/build/build';
import { storage } from '@/platform/storage/storage';
import { createRecorder } from './tracker';
import type { Analytics } from './types';

/** Connects to the analytics service with its JavaScript library, which stores unsent events on the device. */
const connect = (token: string): Analytics => {
  const client = new Mixpanel(token, false, false, {
    getItem: storage.get,
    setItem: storage.set,
    removeItem: storage.remove,
  });
  const ready = client.init();
  // Waits until the library has loaded the id of the last user, because the library loses events that are sent earlier.
  const sendWhenReady = (message: () => unknown) => {
    ready.then(message).catch(() => undefined);
  };
  return {
    track: (event, properties) => sendWhenReady(() => client.track(event, properties)),
    identify: (userId) => sendWhenReady(() => client.identify(userId)),
    register: (properties) => sendWhenReady(() => client.registerSuperProperties(properties)),
    setProfile: (properties) => sendWhenReady(() => client.getPeople().set(properties)),
    reset: () => sendWhenReady(() => client.reset()),
  };
};

export const analytics = build.mixpanelToken ? connect(build.mixpanelToken) : createRecorder();
