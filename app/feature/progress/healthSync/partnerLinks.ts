import { urlScheme } from '@/core/server/endpoints';
import { partnerPaths } from '@/feature/progress/healthSync/paths';

/*
 * The pages on which partners are connected. Each address carries a token that signs the user in there, so it belongs in no
 * log, and works once.
 */

const pageOf = (name: string, query: Record<string, string | number>) =>
  `${urlScheme.qlUsageEndpoint}/${name}?${Object.entries(query)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&')}`;

/** `numr` keeps the page from coming out of a cache. */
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
