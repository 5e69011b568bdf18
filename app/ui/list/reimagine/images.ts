/* Icons that lists in the whole app share. */

export const listImages = {
  arrow: require('@/assets/made/list/icArrow.png'),
  arrowRight: require('@/assets/made/list/arrowRight.png'),
  menuArrowRight: require('@/assets/made/list/menuArrowRight.png'),
};

/**
 * The bundler finds pictures while it builds the app, so each `require` needs its path written out
 * in full. A path put together at run time wouldn't work.
 */
export const notesImages = {
  generalNote: require('@/assets/made/notes/ic_notes.png'),
  pinnedNote: require('@/assets/made/notes/ic_pinned.png'),
  workout: require('@/assets/made/notes/ic_unpinnedWorkout.png'),
  pinnedWorkout: require('@/assets/made/notes/ic_pinnedWorkout.png'),
  edit: require('@/assets/made/notes/ic-edit.png'),
};

/**
 * `edit` reuses the picture from `notesImages`, so this constant must stay below that one: reading
 * it earlier would throw while the module loads. A new `edit` picture there changes both sets.
 */
export const trainingPlanImages = {
  pdf: require('@/assets/made/trainingPlan/icPdf.png'),
  more: require('@/assets/made/trainingPlan/ic_more3.png'),
  edit: notesImages.edit,
  showAll: require('@/assets/made/trainingPlan/ic_show_all.png'),
  next: require('@/assets/made/trainingPlan/scrollableNext.png'),
  check: require('@/assets/made/trainingPlan/check.png'),
  star: require('@/assets/made/trainingPlan/star.png'),
  import: require('@/assets/made/trainingPlan/import-from.png'),
};

export const actionSectionTitleImages = { arrow: require('@/assets/made/actionSectionTitle/downArrow.png') };

/** Arrows for charts and collapsible lists. */
export const foldArrowImages = {
  icArrowDown: require('@/assets/made/graphs/icArrowDown.png'),
  boldArrowDown: require('@/assets/made/graphs/arrowDown.png'),
};
