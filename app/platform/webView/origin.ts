/** The scheme and host of an address. Of a frame without either there is nothing to tell. */
export const originOf = (address: string) => /^https?:\/\/[^/?#]+/.exec(address)?.[0];

/** The part of an address by which sites differ: "www.gym.com" and "shop.gym.com" are one. */
export const siteOf = (address = '') => /^https?:\/\/(?:[^/?#]*\.)?([^./?#]+\.[^./?#]+)/.exec(address)?.[1];
