import { appConstants } from '@/core/server/constants';
import { urlScheme } from '@/core/server/endpoints';
import { sandbox } from '@/platform/sandbox/sandbox';

const ownDomains = [urlScheme.domainUrl, appConstants.InternalDomainUrl];
const isOwn = (host: string) => ownDomains.some((domain) => host === domain || host.endsWith(`.${domain}`));

/**
 * Where to find an address: itself, but for the app's own servers in a sandbox build, which the sandbox stands in for.
 * Everything that opens an address asks here; what is stored or shown keeps the address as it is.
 */
export const reach = (address: string): string => {
  if (!sandbox) return address;
  const [, scheme, host, path] = /^(http|ws)s:\/\/([^/?#]+)(.*)$/.exec(address) ?? [];
  if (!host || !isOwn(host)) return address;
  return `${sandbox.origin.replace(/^http/, scheme)}/_/${host}${path}`;
};
