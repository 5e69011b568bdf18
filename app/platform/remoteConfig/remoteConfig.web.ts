import { sandbox } from '@/platform/sandbox/sandbox';
import type { RemoteConfig, RemoteValue } from './types';

const read = (text: string): RemoteValue => ({
  asBoolean: () => /^(1|true|t|yes|y|on)$/i.test(text),
  asString: () => text,
});

/** Gets the values from the sandbox's server at each call. Browsers outside the sandbox get no values. */
export const remoteConfig: RemoteConfig = {
  setMinimumFetchInterval: async () => undefined,
  fetch: async () => {
    if (!sandbox) return {};
    const answer = await fetch(`${sandbox.origin}/_remoteConfig`);
    if (!answer.ok) throw new Error(`Remote configuration failed: ${answer.status}`);
    const values: Record<string, string> = await answer.json();
    return Object.fromEntries(Object.entries(values).map(([key, text]) => [key, read(text)]));
  },
};
