/**
 * The images of the search, the filters and the class details. Components set the tint colour of all except the illustrations.
 */
export const classImages = {
  calendar: require('@/assets/made/classes/calendar.png'),
  time: require('@/assets/made/classes/time.png'),
  downArrow: require('@/assets/made/classes/downArrow.png'),
  marker: require('@/assets/made/classes/marker.png'),
  pinLarge: require('@/assets/made/classes/pinLarge.png'),
  door: require('@/assets/made/classes/door.png'),
  level: require('@/assets/made/classes/level.png'),
  refresh: require('@/assets/made/classes/refresh.png'),
  clubLocation: require('@/assets/made/classes/clubLocation.png'),
  trainer: require('@/assets/made/classes/trainer.png'),
  users: require('@/assets/made/classes/users.png'),
  camera: require('@/assets/made/classes/camera.png'),
  filterDateRange: require('@/assets/made/classes/dateRange.png'),
  filterInstructor: require('@/assets/made/classes/instructor.png'),
  filterClassType: require('@/assets/made/classes/classType.png'),
  checkedFilter: require('@/assets/made/classes/checkmark.png'),
  unCheckedFilter: require('@/assets/made/classes/unchecked.png'),
  /** Shown if there are no classes. */
  fitnessClass: require('@/assets/made/classes/fitnessClass.png'),
  /** Shown if a search has no results. */
  emptySearch: require('@/assets/made/classes/emptySearch.png'),
};
