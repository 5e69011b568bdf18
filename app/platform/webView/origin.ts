/** The scheme and host of an address. Of a frame without either there is nothing to tell. */
export const originOf = (address: string) => /^https?:\/\/[^/?#]+/.exec(address)?.[0];
