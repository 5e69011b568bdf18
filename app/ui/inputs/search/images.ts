export const searchBarImages = {
  search: require('@/assets/made/searchBar/ic-search.png'),
  clear: require('@/assets/made/searchBar/ic-clear.png'),
};
