import { appConstants } from '@/core/server/constants';
import { urlScheme } from '@/core/server/endpoints';
import { sandbox } from '@/platform/sandbox/sandbox';

const ownDomains = [urlScheme.domainUrl, appConstants.InternalDomainUrl];
const isOwn = (host: string) => ownDomains.some((domain) => host === domain || host.endsWith(`.${domain}`));

/**
 * Splits an address of one of the app's own servers into its parts. Returns `undefined` for any other address, however similar
 * it looks.
 */
const parseOwn = (address: string) => {
  const [, scheme, host, path] = /^(http|ws)s:\/\/([\w.-]+)((?:[/?#].*)?)$/.exec(address) ?? [];
  return host && isOwn(host) ? { scheme, host, path } : undefined;
};

/** Whether a request to this address may contain the user's token. */
export const isOwnAddress = (address: string) => parseOwn(address) !== undefined;

/**
 * Returns the address to open. In builds for the sandbox (the test server), the sandbox replaces the app's own servers.
 * Call this wherever an address is opened, but store and show the original one.
 */
export const reach = (address: string): string => {
  if (!sandbox) return address;
  const own = parseOwn(address);
  if (!own) return address;
  return `${sandbox.origin.replace(/^http/, own.scheme)}/_/${own.host}${own.path}`;
};
