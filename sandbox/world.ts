import type { Api } from './api';
import type { Business, Seed } from './business';

/** Every path that the sandbox answers, by feature. */
export const api: Api = {};

const seeds: Seed[] = [];

export function createBusiness(): Business {
  const business = {} as Business;
  for (const seed of seeds) seed(business);
  return business;
}
