import { resolving } from './anything';

/* The values that the app's makers have set for all phones. A real phone fetches them only every few minutes. */

export const remoteConfig = {
  setConfigSettings: resolving({ result: null, constants: {} }),
  fetchAndActivate: async () => {
    const set: Record<string, string> = await (await fetch('/_remoteConfig')).json();
    const values = Object.fromEntries(Object.entries(set).map(([name, value]) => [name, { value, source: 'remote' }]));
    return { result: true, constants: { values } };
  },
};
