import { calendarSync } from './calendarSync';
import { dialogs } from './dialogs';
import { graphView } from './graphView';
import { trackerStrings } from './trackerStrings';

/**
 * The texts of an empty state. `button` is the label of its button. `descriptions` replaces `description` with a text for
 * clients and one for trainers.
 */
export type NullScreenTexts = {
  title?: string;
  description?: string;
  descriptions?: { client: string; trainer: string };
  button?: string;
};

const noTimes = {
  title: 'No times available on this day',
  description: 'Pick another day to see more times.',
};

/** The texts of empty states, by type. */
export const nullScreen = {
  blank: { title: 'Nothing here yet' },
  connection: {
    title: 'No connection',
    description: dialogs.errorNoConnection,
    button: dialogs.tryAgain,
  },
  data: { title: 'Nothing to show yet' },
  deletedEntry: { title: trackerStrings.nullScrEntryDeletedTitle },
  noPrivilege: {
    title: 'No access',
    description: "You don't have permission to see this.",
  },
  search: {
    title: 'No results found',
    description: 'Check your spelling or try searching by different criteria',
  },
  somethingWentWrong: {
    title: 'Something went wrong',
    description: dialogs.errorUnableToLoad,
    button: dialogs.tryAgain,
  },

  appointmentAvailability: noTimes,
  appointmentCredit: {
    description: 'You have no session credits left for this appointment. Please contact your trainer to get more.',
  },
  apptClientsList: {
    title: 'No clients',
    description: 'Nobody has been added to this appointment.',
  },
  apptClientsPicked: {
    title: 'No clients added yet',
    description: 'Search for clients to add them to this appointment.',
  },
  calendarSyncNoPermission: {
    title: calendarSync.accessDenied.title,
    description: 'Allow access in your settings to see your appointments in your own calendar.',
    button: 'Open settings',
  },
  calendarSyncNoResults: calendarSync.noCalendarsAlert,
  noAvailabilityForDate: noTimes,
  noAvailabilityForEventType: {
    title: 'No times available',
    description: 'There are no free times for this appointment right now. Please check back later.',
  },
  noSelectedTrainer: {
    title: 'No trainer selected',
    description: 'Select a trainer to see their available times.',
  },
  trainerLeft: { title: 'The trainer has left the call' },

  classOffering: {
    title: 'No classes on this day',
    description: 'Classes offered on this day will appear here.',
  },
  classOfferingOld: { title: 'There are no classes on this day' },
  findAClass: {
    title: 'No classes scheduled yet',
    description: 'Pick another day to see more classes.',
  },
  findAClassFilters: {
    title: 'No classes found',
    description: 'Change your filters and try again.',
  },
  noCheckInHistory: {
    title: 'No check-ins',
    description: 'You have not checked in at a club during these dates.',
  },

  noMembershipData: {
    title: 'No membership found',
    description: 'Please contact your club for details of your membership.',
  },
  noProductToSell: {
    title: 'No products to offer',
    description: 'All of your products are for new clients only.',
  },
  noSelfRechargeServices: { title: 'There are no services to buy right now.' },
  paymentInfo: { title: 'There is no payment method on file.' },
  paymentInfoXOLReimagine: {
    title: 'No payment method yet',
    description: 'Add a payment method to pay for your membership and services.',
    button: 'Add payment method',
  },
  productShare: {
    title: 'No products yet',
    description: 'Products that you can share will appear here.',
  },
  purchase: {
    title: 'No products yet',
    description: 'Head into the web app to create products for your clients.',
  },
  sessionCredit: { description: 'There are no session credits yet.' },
  viewProduct: { title: 'There are no purchases yet.' },

  clientListFilter: {
    title: 'No clients found',
    description: 'Change your filters and try again.',
  },
  clientListSearch: {
    title: 'No clients found',
    description: 'Check your spelling or try another name.',
  },
  contactList: {
    title: 'No contacts found',
    description: 'People in the contacts of your phone will appear here.',
  },
  trainerNotes: {
    title: 'No notes yet',
    description: 'Notes about this client will appear here.',
  },
  trainerPicker: {
    title: 'No trainers found',
    description: 'Check your spelling or try another name.',
  },
  workoutNotes: { title: 'No other notes yet' },

  group: {
    title: 'No groups yet',
    description: 'Groups will appear here once they are set up.',
  },
  groupNoMembers: {
    title: 'No members yet',
    description: 'Add members to get the group going.',
    button: 'Add members',
  },
  groupNotification: {
    title: 'No notifications yet',
    description: 'News from this group will appear here.',
  },
  userGroupFilter: {
    title: 'No groups found',
    description: 'There are no groups to filter by.',
  },
  challengeNotStarted: { title: 'This challenge has not started yet' },
  challengeStartingSoon: {
    title: 'This challenge is about to start',
    description: 'Check back in a few minutes.',
  },
  noChallenges: {
    title: 'No challenges yet',
    description: 'Challenges will appear here once they are set up.',
  },

  comment: { title: 'No comments yet' },
  noMessages: {
    title: 'No messages yet',
    description: 'Send a message to start the conversation.',
  },
  noUploads: {
    title: 'No uploads',
    description: 'Files that wait to be uploaded will appear here.',
  },

  deletedWorkout: { title: 'Workout has been deleted.' },
  exercise: {
    title: 'No exercises yet',
    description: 'Search the exercise library to add some.',
    button: 'Add exercises',
  },
  plans: {
    title: 'No workouts set up yet',
    description: 'Training phases will appear here once they are set up.',
  },

  habit: {
    title: 'No habits yet',
    description: 'Habits will appear here once they are set up.',
  },
  noGoalHit: {
    title: 'No goals hit yet',
    descriptions: {
      client: 'Goals you hit will appear here.',
      trainer: 'Goals your client hits will appear here.',
    },
  },
  noGoalSet: {
    title: 'No goals set yet',
    description: 'Set a goal to work towards.',
    button: 'Add goal',
  },

  cameraOff: {
    title: 'Camera access is off',
    description: 'Allow access in your settings to take photos of your meals.',
    button: 'Open settings',
  },
  mealPlan: {
    title: 'No meal plan yet',
    description: 'Your meal plan will appear here once it is set up.',
  },
  mealPlannerFirstTime: {
    title: 'Welcome to your meal plan',
    description: 'Get meals that fit your goals and your taste, with recipes and a grocery list.',
    button: 'Get started',
  },
  noMyMeals: {
    title: 'No saved meals yet',
    description: 'Meals you create will appear here.',
  },
  noMyRecipesSwap: {
    title: 'No recipes yet',
    description: 'Recipes that fit this meal will appear here.',
  },
  noPastMeals: {
    title: 'No past meals yet',
    description: 'Take a photo of your meal to log it.',
    button: 'Take a photo',
  },
  noRecipes: {
    title: 'No recipes yet',
    description: 'Create a recipe to use it in the meal plan.',
  },
  nutritionGraph: {
    title: graphView.graphNullTitle,
    description: graphView.graphNullText,
  },
} satisfies Record<string, NullScreenTexts>;
