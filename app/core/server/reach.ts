import { appConstants } from '@/core/server/constants';
import { urlScheme } from '@/core/server/endpoints';
import { sandbox } from '@/platform/sandbox/sandbox';

const ownDomains = [urlScheme.domainUrl, appConstants.InternalDomainUrl];
const isOwn = (host: string) => ownDomains.some((domain) => host === domain || host.endsWith(`.${domain}`));

/** The parts of an address on one of the app's own servers; nothing for any other, however much it looks like one. */
const parseOwn = (address: string) => {
  const [, scheme, host, path] = /^(http|ws)s:\/\/([\w.-]+)((?:[/?#].*)?)$/.exec(address) ?? [];
  return host && isOwn(host) ? { scheme, host, path } : undefined;
};

/** May this address learn who is signed in? */
export const isOwnAddress = (address: string) => parseOwn(address) !== undefined;

/**
 * Where to find an address: itself, but for the app's own servers in a sandbox build, which the sandbox stands in for.
 * Everything that opens an address asks here; what is stored or shown keeps the address as it is.
 */
export const reach = (address: string): string => {
  if (!sandbox) return address;
  const own = parseOwn(address);
  if (!own) return address;
  return `${sandbox.origin.replace(/^http/, own.scheme)}/_/${own.host}${own.path}`;
};
