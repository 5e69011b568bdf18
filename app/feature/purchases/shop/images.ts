export const shopImages = {
  /** The banner's picture if the club has none of its own. */
  shopImage: require('@/assets/made/shop/shopImage.png'),
  emptyProduct: require('@/assets/made/shop/emptyProduct.png'),
};
