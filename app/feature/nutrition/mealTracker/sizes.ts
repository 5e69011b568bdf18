export const MEAL_TABS_NUM_OF_COLUMNS = 2;
/** Of the button behind a food's row. */
export const SWIPE_DELETE_BUTTON_WIDTH = 72;
/** How high the photo of a food or a new meal is. */
export const FOOD_DETAILS_IMAGE_SIZE = 190;
