export const classOfferingImages = {
  /** Behind a class that has no picture of its own. */
  defaultImage: require('@/assets/made/classOffering/defaultImage.png'),
};
