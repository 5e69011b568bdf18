/** All of them are tinted where they are drawn. */
export const addMenuImages = {
  workout: require('@/assets/made/addMenu/icWorkout.png'),
  cardio: require('@/assets/made/addMenu/icCardio.png'),
  bodyStats: require('@/assets/made/addMenu/icBodystats.png'),
  photos: require('@/assets/made/addMenu/icPhotos.png'),
  meals: require('@/assets/made/addMenu/icMeals.png'),
  fms: require('@/assets/made/addMenu/icFms.png'),
  appointment: require('@/assets/made/addMenu/appointments.png'),
  water: require('@/assets/made/addMenu/waterGlass.png'),
  plusIcon: require('@/assets/made/addMenu/ic_add.png'),
  workoutBuilder: require('@/assets/made/addMenu/workout-builder.png'),
  importFrom: require('@/assets/made/addMenu/import-from.png'),
  plans: require('@/assets/made/addMenu/plans.png'),
  folder: require('@/assets/made/addMenu/folder.png'),
  pinFile: require('@/assets/made/addMenu/pinFile.png'),
  calendar: require('@/assets/made/addMenu/calendar.png'),
  calendarBlank: require('@/assets/made/addMenu/calendar-blank.png'),
  qrCode: require('@/assets/made/addMenu/qrCode.png'),
  backArrowWhite: require('@/assets/made/addMenu/back.png'),
  options: require('@/assets/made/addMenu/options.png'),
  rightArrow: require('@/assets/made/addMenu/rightArrow.png'),
  addNewClient: require('@/assets/made/addMenu/add.png'),
  importContact: require('@/assets/made/addMenu/import.png'),
  addGroupClass: require('@/assets/made/addMenu/addGroupClass.png'),
};

/** The main page's, in the redesigned look. */
export const addMenuImagesReimagine = {
  workout: require('@/assets/made/addMenuReimagine/workout.png'),
  cardio: require('@/assets/made/addMenuReimagine/cardio.png'),
  bodyStats: require('@/assets/made/addMenuReimagine/body-stats.png'),
  photos: require('@/assets/made/addMenuReimagine/photos.png'),
  meals: require('@/assets/made/addMenuReimagine/meals.png'),
  fms: require('@/assets/made/addMenuReimagine/fms.png'),
  appointment: require('@/assets/made/addMenuReimagine/appointments.png'),
  water: require('@/assets/made/addMenuReimagine/waterGlass.png'),
};
