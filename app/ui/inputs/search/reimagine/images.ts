export const xolSearchBarImages = {
  search: require('@/assets/made/XolSearchBar/ic-search.png'),
  clear: require('@/assets/made/XolSearchBar/ic-clear.png'),
};
