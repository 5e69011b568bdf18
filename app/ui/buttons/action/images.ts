/**
 * Holds the filter icon's normal image and its bold one.
 */
export const filterButtonImages = {
  filter: require('@/assets/made/filterButton/filter.png'),
  filterBold: require('@/assets/made/filterButton/filterBold.png'),
};
