export const MEAL_TABS_NUM_OF_COLUMNS = 2;
/** The width of the button behind a food's row. */
export const SWIPE_DELETE_BUTTON_WIDTH = 72;
/** The height of the photo of a food or a new meal. */
export const FOOD_DETAILS_IMAGE_SIZE = 190;
