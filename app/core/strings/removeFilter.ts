/**
 * Labels the control that takes away a single filter.
 */
export const removeFilter = {
  removeThisFilter: 'Remove this filter',
};
