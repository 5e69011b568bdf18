/** The scheme and host of an address. Of a frame without either there is nothing to tell. */
export const originOf = (address: string) => /^https?:\/\/[^/?#]+/.exec(address)?.[0];

/** The part of an address by which sites differ: "www.gym.com" and "shop.gym.com" are one, "gym.co.uk" and "club.co.uk" two. */
export const siteOf = (address = '') =>
  /^https?:\/\/(?:[^/?#]*?\.)??([^./?#]+\.(?:com?\.)?[^./?#]+)(?=[/?#]|$)/.exec(address)?.[1];
