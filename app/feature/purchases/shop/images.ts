export const shopImages = {
  /** Fills the banner of clubs that have no picture of their own. */
  shopImage: require('@/assets/made/shop/shopImage.png'),
  emptyProduct: require('@/assets/made/shop/emptyProduct.png'),
};
