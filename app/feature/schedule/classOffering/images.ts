export const classOfferingImages = {
  /** The background of a class without its own picture. */
  defaultImage: require('@/assets/made/classOffering/defaultImage.png'),
};
