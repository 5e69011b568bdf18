/** Images that several empty states of the redesigned look share. */
export const nullScreenImages = {
  noSessionBalance: require('@/assets/made/nullScreen/noSessionBalance.png'),
  warning: require('@/assets/made/nullScreen/warning.png'),
  bag: require('@/assets/made/nullScreen/bag.png'),
  search: require('@/assets/made/nullScreen/search.png'),
  noRecipes: require('@/assets/made/nullScreen/noRecipes.png'),
};
