/** The scheme and host of an address. `undefined` if it has none, as for some frames. */
export const originOf = (address: string) => /^https?:\/\/[^/?#]+/.exec(address)?.[0];

/**
 * The part of an address that identifies a site. "www.gym.com" and "shop.gym.com" are the same site, "gym.co.uk" and
 * "club.co.uk" are two.
 */
export const siteOf = (address = '') =>
  /^https?:\/\/(?:[^/?#]*?\.)??([^./?#]+\.(?:com?\.)?[^./?#]+)(?=[/?#]|$)/.exec(address)?.[1];
