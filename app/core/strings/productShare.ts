/**
 * Names the kinds of product that can be shared.
 */
export const productShare = {
  oneTimeProduct: 'one time',
  sessionPack: 'Session packs',
};
