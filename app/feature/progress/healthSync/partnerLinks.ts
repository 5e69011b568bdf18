import { urlScheme } from '@/core/server/endpoints';
import { partnerPaths } from '@/feature/progress/healthSync/paths';

/*
 * Addresses of the pages on which the user connects an account of another company, such as Fitbit. Each address contains a
 * token that signs the user in, so never log it. The token works only once.
 */

const pageOf = (name: string, query: Record<string, string | number>) =>
  `${urlScheme.qlUsageEndpoint}/${name}?${Object.entries(query)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&')}`;

/** `numr` makes each address different, so that the page isn't loaded from a cache. */
export const connectWebpageLink = (appID: number, userID: number, token: string) =>
  pageOf(partnerPaths.page, { mode: 'link', appID, userID, token, from: 'QD', numr: Math.random() });

export const withingsLink = (mode: 'link' | 'unlink', userID: number, token: string) =>
  pageOf(partnerPaths.withings.page, {
    user: userID,
    loginToken: token,
    mode,
    from: 'QD',
    ...(mode === 'link' && { numr: 'qwmtvpxrzhbn' }),
  });
