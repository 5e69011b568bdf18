export const planTabImages = {
  phase: require('@/assets/made/importScreen/phase.png'),
  link: require('@/assets/made/userGroups/link.png'),
  filter: require('@/assets/made/filterButton/filter.png'),
  importFrom: require('@/assets/made/trainingPlan/import-from.png'),
  options: require('@/assets/made/trainingPlan/ic_more3.png'),
};
