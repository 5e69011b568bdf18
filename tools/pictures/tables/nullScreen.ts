/*
 * Assigns illustrations to empty screens, named after emoji and built by the helpers from scene.
 * The emptyStates group uses scene with a main subject and mostly a second one that tells the
 * reason or the next step, while nullScreen uses thing with a single subject and the number 50.
 * The videoNullScreen group stands apart: it has a play button and a hand-drawn arrow instead of
 * emoji.
 */
import { scene, thing } from '../scene';
import type { PictureTable } from '../types';

/**
 * The second name is optional, and only blank and noGoalHit leave it out. The same subject may
 * return with another partner: calendarSyncNoPermission and noPrivilege both add a lock, while
 * search and noSelectedTrainer both add a question mark. Keys need to be unique only within their
 * group, so noRecipes can stand in both emptyStates and nullScreen with different pictures. The
 * pointer is one curve from the top left to 46, 46, followed by an open arrowhead with its tip at
 * 47, 46; move both parts together. Its stroke is currentColor, and the orange is given separately
 * as color.
 */
export default {
  /** One picture for each kind of empty state. */
  emptyStates: {
    blank: scene('cloud'),
    connection: scene('wireless', 'cross-mark'),
    data: scene('open-file-folder', 'magnifying-glass-tilted-left'),
    deletedEntry: scene('wastebasket', 'page-facing-up'),
    noPrivilege: scene('shield', 'locked'),
    search: scene('magnifying-glass-tilted-left', 'red-question-mark'),
    somethingWentWrong: scene('robot', 'hammer-and-wrench'),

    appointmentAvailability: scene('tear-off-calendar', 'alarm-clock'),
    calendarSyncNoPermission: scene('calendar', 'locked'),
    calendarSyncNoResults: scene('spiral-calendar', 'counterclockwise-arrows-button'),
    noSelectedTrainer: scene('person-raising-hand', 'red-question-mark'),
    trainerLeft: scene('laptop', 'waving-hand'),

    classOffering: scene('person-in-lotus-position', 'calendar'),
    classOfferingOld: scene('person-cartwheeling', 'alarm-clock'),
    findAClass: scene('world-map', 'round-pushpin'),
    findAClassFilters: scene('control-knobs', 'magnifying-glass-tilted-left'),

    noMembershipData: scene('identification-card', 'red-question-mark'),
    noProductToSell: scene('convenience-store', 'label'),
    noSelfRechargeServices: scene('admission-tickets', 'coin'),
    paymentInfo: scene('credit-card', 'coin'),
    purchase: scene('package', 'label'),
    viewProduct: scene('receipt', 'shopping-bags'),

    trainerNotes: scene('notebook', 'pencil'),
    workoutNotes: scene('spiral-notepad', 'stopwatch'),

    group: scene('people-hugging', 'speech-balloon'),
    groupNoMembers: scene('busts-in-silhouette', 'plus'),
    challengeNotStarted: scene('chequered-flag', 'hourglass-not-done'),
    challengeStartingSoon: scene('running-shoe', 'stopwatch'),
    noChallenges: scene('trophy', 'glowing-star'),

    comment: scene('speech-balloon', 'pencil'),
    noMessages: scene('envelope', 'speech-balloon'),
    noUploads: scene('outbox-tray', 'framed-picture'),

    exercise: scene('person-lifting-weights', 'plus'),
    plans: scene('clipboard', 'running-shoe'),

    habit: scene('potted-plant', 'check-mark-button'),
    noGoalHit: scene('bullseye'),
    noGoalSet: scene('snow-capped-mountain', 'triangular-flag'),

    cameraOff: scene('camera', 'prohibited'),
    mealPlan: scene('clipboard', 'fork-and-knife'),
    mealPlannerFirstTime: scene('green-salad', 'sparkles'),
    noMyMeals: scene('bento-box', 'red-heart'),
    noMyRecipesSwap: scene('shallow-pan-of-food', 'counterclockwise-arrows-button'),
    noPastMeals: scene('fork-and-knife-with-plate', 'camera'),
    noRecipes: scene('open-book', 'cooking'),
    nutritionGraph: scene('bar-chart', 'red-apple'),
  },
  nullScreen: {
    noSessionBalance: thing('admission-tickets', 50),
    warning: thing('warning', 50),
    bag: thing('shopping-bags', 50),
    search: thing('magnifying-glass-tilted-left', 50),
    noRecipes: thing('cooking', 50),
  },
  videoNullScreen: {
    play: { glyph: 'solid/play', size: 36, color: '#DB5A0B', on: { shape: 'circle', color: '#FFFFFF' }, fill: 0.45 },
    pointer: {
      drawing:
        '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" fill="none" stroke="currentColor" stroke-width="3" stroke-linecap="round" stroke-linejoin="round"><path d="M12 3C2 24 12 44 46 46M36 36l11 10-12 9"/></svg>',
      size: 60,
      color: '#F58A1F',
    },
  },
} satisfies PictureTable;
