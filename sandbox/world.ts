import type { Api } from './api';
import { loginApi } from './api/login';
import type { Business, Seed } from './business';
import { seedPeople } from './seed/people';

/** Every path that the sandbox answers, by feature. */
export const api: Api = { ...loginApi };

const seeds: Seed[] = [seedPeople];

export function createBusiness(): Business {
  const business = {} as Business;
  for (const seed of seeds) seed(business);
  return business;
}
