import type { Services } from '@/core/store/state';

type Given = { [Name in keyof Services]?: Partial<Services[Name]> };

/** Creates the services for an epic's test. If the epic uses another service, the test fails and names it. */
export const servicesWith = (given: Given = {}) =>
  new Proxy(given, {
    get(all, name) {
      if (name in all) return all[name as keyof Services];
      throw new Error(`The epic uses services.${String(name)}, which the test doesn't give`);
    },
  }) as Services;
