/*
 * Turns a hint's name and the details of a request into the bubbles to show. Each entry of the
 * catalogue is a function from the request's config to a list of bubbles, and many are made by
 * `hint`, which builds on `bubble`. `pickGuide` looks up the entry, runs it and adds the ids: a
 * single bubble gets the hint's name, while several get the name with `_1`, `_2` and so on.
 * Nothing is kept between calls, so each request is built from its own config.
 */
import { Dimensions } from 'react-native';
import { strings } from '@/core/strings/strings';
import { guideImages } from '@/ui/guide/images';
import type { GuideConfig, GuideName, GuideStep } from '@/ui/guide/types/guide';
import * as names from '@/ui/guide/types/names';

/* One bubble of a hint. The catalogue below defines the text of each hint, and which fields of a request it uses. */

type Bubble = Omit<GuideStep, 'id'>;
/**
 * The order of the list is the order of the steps. Getters leave out the id because it depends on
 * the number of bubbles, which only `pickGuide` looks at.
 */
type Getter = (config: GuideConfig) => Bubble[];

const { info, press, swipeLeft, swipeRight, swipeUpDown } = guideImages;

/**
 * Stands in for the component if a request has no position. It is a point without a size, for
 * example x 187.5 and y 406 in a window of 375 by 812. The window is read at each call, so a
 * rotation is taken into account.
 */
const middleOfWindow = () => {
  const { width, height } = Dimensions.get('window');
  return { x: width / 2, y: height / 2, width: 0, height: 0 };
};

/**
 * Takes only the position from the config. Other fields of a request, such as its icon or
 * listeners, have an effect only if the caller passes them in `more`. `more` is spread last and so
 * replaces the defaults, even with `undefined`: a `buttonLabel` that is present but undefined
 * would remove 'Got it!'.
 */
const bubble = (text: string, { triggerLayout = middleOfWindow() }: GuideConfig, more?: Partial<Bubble>): Bubble => ({
  text,
  buttonLabel: 'Got it!',
  triggerLayout,
  ...more,
});

/** Defines a hint with a single bubble. */
const hint =
  (text: string, look?: Partial<Bubble>): Getter =>
  (config) => [bubble(text, config, { onOpen: config.onOpen, onClose: config.onClose, ...look })];

/** Replaces the component's `x` and `y` with `pageX` and `pageY`, if these were measured. */
const onPage = ({ triggerLayout, ...config }: GuideConfig): GuideConfig => ({
  ...config,
  triggerLayout: triggerLayout && {
    ...triggerLayout,
    x: triggerLayout.pageX ?? triggerLayout.x,
    y: triggerLayout.pageY ?? triggerLayout.y,
  },
});

/**
 * Explains the client's profile image in three steps at the same component. `placement` goes to
 * all three, so a requested side holds for the whole hint, while the requested icon appears only
 * in the first. The request's `buttonLabel`, `onOpen` and `onClose` aren't used. The last step has
 * no label of its own and ends with 'Got it!'.
 */
const getTrainerSessionGuide: Getter = ({ icon, placement, ...config }) => [
  bubble('You can see now who’s account you are viewing with profile image of the client.', config, {
    buttonLabel: 'Next',
    icon,
    placement,
  }),
  bubble('Tap to open menu and switch accounts, access client’s profile or messenger. ', config, {
    buttonLabel: 'Next',
    icon: press,
    placement,
  }),
  bubble('You can also simply swipe right to access menu.', config, { icon: swipeRight, placement }),
];

/**
 * This text and the next one are each used twice: in the hint with two steps, and in a hint of
 * their own. A change shows up in both.
 */
const SUBSTITUTE = 'Tap here to substitute the exercise';
const STATS = 'Tap here to see the previous stats';
/**
 * Explains two components with only one measured position, that of the substitute button.
 */
const getWorkoutTrackerGuide: Getter = (config) => {
  const substitute = bubble(SUBSTITUTE, config, { buttonLabel: 'Next' });
  // Reads the position from the finished bubble instead of the config, because `bubble` has
  // already filled in the middle of the window if the request had none.
  const { x, y, ...size } = substitute.triggerLayout;
  // The second component is assumed to be 30 to the left of the first and 55 below it, with the
  // same size: x 300 and y 200 become x 270 and y 255. These offsets have to follow the layout of
  // the screen.
  return [substitute, bubble(STATS, { triggerLayout: { x: x - 30, y: y + 55, ...size } })];
};

/**
 * Shared by the hints for editing a meal and for a saved meal.
 */
const MEAL_DETAILS =
  'Tapping the title reveals food details such as macro split and micro-nutrients and allows you to manage servings as well.';
/**
 * Shared by the hints for creating and for editing a meal.
 */
const DELETE_FOOD = 'Swipe left a food to delete it from the meal';
/**
 * The longer text about the same swipe, shared by two hints that are drawn without a marker.
 */
const SWIPE_FOOD =
  'We are introducing fastest way to manage a meal. Now you can swipe left each food inside a meal to reveal delete option.';

/**
 * The `Record` type makes the compiler demand an entry for each name, so a new name needs a hint
 * here as well. Entries made by `hint` take the position, `onOpen` and `onClose` from the request,
 * while the look is fixed here. Without a `placement` the bubble goes above the component if there
 * is room, and otherwise below it.
 */
const guideCatalogue: Record<GuideName, Getter> = {
  [names.GUIDE_GRAPH]: hint('Tap a point of the graph to see its value', { icon: press, hideAnchor: true }),
  [names.GUIDE_TIMELINE_FIRST_ENTER]: hint('Tap on any date to add an event'),
  [names.GUIDE_TIMELINE_ITEM]: hint('Tap an event to see its details'),
  [names.GUIDE_TIMELINE_SWIPE_ITEM]: hint('Swipe left to reveal more options', { icon: swipeLeft }),
  [names.GUIDE_TIMELINE_ARRANGE_TILES]: hint('Tap the setup to arrange tiles on dashboard', { icon: press }),
  [names.GUIDE_TRAINER_SESSION]: getTrainerSessionGuide,
  [names.GUIDE_WORKOUT_TRACKER]: getWorkoutTrackerGuide,
  // Lets the request choose the label. The default is needed here because an undefined label would
  // replace the one that `bubble` sets. `onPage` comes first, so with `x` 0 and `pageX` 120 the
  // bubble points at 120.
  [names.GUIDE_WORKOUT_TRACKER_SUBSTITUTE]: ({ buttonLabel = 'Got it!', ...config }) =>
    hint(SUBSTITUTE, { buttonLabel })(onPage(config)),
  // Uses page coordinates too, but ignores a requested label and ends with 'Got it!'.
  [names.GUIDE_WORKOUT_TRACKER_STATS]: (config) => hint(STATS)(onPage(config)),
  [names.GUIDE_WORKOUT_BUILDER]: hint('Tap and hold to unlock, then drag to rearrange exercises', {
    icon: swipeUpDown,
  }),
  [names.GUIDE_WORKOUT_TRACKER_AUTOFILL]: hint(
    'Turn on this option if you want to populate stats from your previous workout.',
    { icon: press },
  ),
  [names.GUIDE_TALKING_HEAD]: hint('Tap and hold to see all your conversations', { icon: press }),
  [names.GUIDE_THREAD_SWITCH]: hint('Tap here to switch to another conversation', { icon: press }),
  [names.GUIDE_SWAP_MEAL]: hint(
    'Swipe left each meal to reveal swap option, if you want to swap meal directly from this list.',
    { icon: swipeLeft, placement: 'bottom' },
  ),
  [names.GUIDE_CREATE_MEAL_DELETE]: hint(DELETE_FOOD, { icon: swipeLeft }),
  [names.GUIDE_EDIT_MEAL_DELETE]: hint(DELETE_FOOD, { icon: swipeLeft }),
  [names.GUIDE_NEW_DISCOVER_TAB]: hint(
    'We are introducing the Discover tab, in which you will find loads of recipes with detailed instructions for preparation.',
    { icon: press, placement: 'top' },
  ),
  [names.GUIDE_FAVORITES_TAB]: hint(
    'Meals you save become your Favourites, so you can always view them here or manage them from the profile settings page.',
    { icon: info, placement: 'top', buttonLabel: 'OK' },
  ),
  [names.GUIDE_MEAL_TABS_RECIPE]: hint(
    'Now you can see recipe details by tapping the meal image, while selecting the meal is done by tapping circle.',
    { icon: press, placement: 'bottom' },
  ),
  [names.GUIDE_ADD_MEAL]: hint(
    'Tap the title to reveal food details, macro split, micro-nutrients and manage servings from there as well.',
    { icon: press, placement: 'bottom' },
  ),
  [names.GUIDE_EDIT_DAIRY_MEAL]: hint(MEAL_DETAILS, { icon: press, hideAnchor: true }),
  [names.GUIDE_EDIT_MEAL_DELETE_FOOD]: hint(SWIPE_FOOD, { icon: swipeLeft, hideAnchor: true }),
  [names.GUIDE_SAVED_MEAL]: hint(MEAL_DETAILS, { icon: press, hideAnchor: true }),
  [names.GUIDE_SAVED_MEAL_DELETE]: hint(SWIPE_FOOD, { icon: swipeLeft, hideAnchor: true }),
  [names.GUIDE_USDA_FOOD]: hint('Tap the title to find out more about USDA verified foods.', {
    icon: press,
    placement: 'bottom',
    buttonLabel: 'OK',
  }),
  [names.GUIDE_CLIENT_MEAL_PLAN_REGENERATE]: hint('Tap here to reveal new option for regenerating whole meal plan', {
    icon: press,
    placement: 'bottom',
  }),
  [names.GUIDE_TRAINER_MEAL_PLAN_REGENERATE]: hint(
    'The ’Edit’ function under tree dots has been transformed into ’Regenerate’, a change that your clients have also adopted.',
    { icon: press, placement: 'bottom' },
  ),
  [names.GUIDE_TRAINER_AVAILABILITY]: hint('You can now see your trainer’s available days here.', {
    icon: press,
    placement: 'bottom',
  }),
  [names.GUIDE_GROCERY_LIST_REFRESH]: hint(
    'Refresh to adjust the number of people you’re cooking for. To reuse your list for another shopping trip, simply uncheck all purchased items.',
    { icon: press, placement: 'bottom' },
  ),
  [names.GUIDE_GROCERY_LIST_BUTTON]: hint(
    'Introducing our latest update: The Grocery List feature! 📝 \n\nOur new shopping-friendly list has all the ingredients you need for your meals. Try it out today and make grocery shopping a breeze!',
    { icon: press, placement: 'bottom' },
  ),
  [names.GUIDE_GROCERY_LIST_SELECT_DAY]: hint('You can now select the days or meals you’re shopping ingredients for!', {
    icon: press,
    hideAnchor: true,
  }),
  [names.GUIDE_GROCERY_LIST_FILTERS]: hint('Tap filters to sort ingredients by name or categories', {
    icon: press,
    placement: 'bottom',
  }),
  [names.GUIDE_BARCODE_SCANNER]: hint(
    'Barcode scanner is improved for your better experience. 🎊 Hold the barcode within the frame to scan products. Adjust added food serving size later in review screen.',
    { hideAnchor: true, buttonLabel: 'Next' },
  ),
  [names.GUIDE_BARCODE_SCANNER_MANUAL]: hint('Enter barcode manually if scanner cannot recognize it.', {
    icon: press,
    placement: 'bottom',
  }),
  [names.GUIDE_LOG_MULTIPLE_MEALS]: hint('You can now add more than one recipe when tracking a meal.', {
    icon: press,
    hideAnchor: true,
  }),
  [names.GUIDE_SWAP_MEAL_NOTIFICATIONS]: hint(
    'Toggle off if you don’t want to notify client about meal being swapped. Owner and admin can turn it off permanently from settings > permissions page on web app.',
    { icon: press, placement: 'bottom' },
  ),
  [names.GUIDE_RECIPE_INGREDIENT_DELETE]: hint('Swipe left an ingredient to delete it', { icon: swipeLeft }),
  // Takes the icon and placement from the request, which `hint` would ignore. If they are missing,
  // the bubble has no icon and its side depends on the room. The listeners stay in `config`, where
  // `bubble` doesn't use them.
  [names.GUIDE_DASHBOARD_PROFILE_IMAGE]: ({ icon, placement, ...config }) => {
    // Read when the hint is requested rather than when the module loads, so the text is the one
    // that `strings` holds at that moment.
    const { text, buttonLabel } = strings.guide.dashboardProfileImage;
    return [bubble(text, config, { buttonLabel, icon, placement })];
  },
};

/** Returns a function that creates the bubbles of a hint, in their order. */
export const pickGuide =
  (name: GuideName) =>
  (config: GuideConfig = {}): GuideStep[] =>
    // The server may send the name of a hint that this version of the app doesn't know. Such a hint has no bubbles.
    (guideCatalogue[name]?.(config) ?? []).map((step, index, { length }) => ({
      ...step,
      id: length > 1 ? `${name}_${index + 1}` : name,
    }));
