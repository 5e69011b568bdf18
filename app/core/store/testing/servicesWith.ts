import type { Services } from '@/core/store/state';

type Given = { [Name in keyof Services]?: Partial<Services[Name]> };

/** The services that an epic's test is about. An epic that asks for another one fails with its name. */
export const servicesWith = (given: Given = {}) =>
  new Proxy(given, {
    get(all, name) {
      if (name in all) return all[name as keyof Services];
      throw new Error(`The epic uses services.${String(name)}, which the test doesn't give`);
    },
  }) as Services;
