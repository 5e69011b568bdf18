/*
 * Gathers the sandbox's features into two lookup objects, one for paths and one for socket events,
 * and builds the data that they work on. Each feature brings its own map of handlers, and
 * spreading the maps into one object makes a single flat table of paths. The data starts as an
 * almost empty object, which every function in a fixed list then fills in turn. The handler tables
 * are created once, when the module loads, whereas each call of the data function starts a new
 * object. When two features define the same path, the one that is spread later replaces the other
 * without an error.
 */
import type { Api } from './api';
import { accomplishmentsApi } from './api/accomplishments';
import { appointmentsApi } from './api/appointments';
import { attachmentsApi } from './api/attachments';
import { attendanceApi } from './api/attendance';
import { autoMessagesApi } from './api/autoMessages';
import { billingApi } from './api/billing';
import { bodyStatsApi } from './api/bodyStats';
import { calendarApi } from './api/calendar';
import { cardioApi } from './api/cardio';
import { classesApi } from './api/classes';
import { classOfferingsApi } from './api/classOfferings';
import { clubAppointmentsApi } from './api/clubAppointments';
import { clubShopApi } from './api/clubShop';
import { clubsApi } from './api/clubs';
import { commentsApi } from './api/comments';
import { convertProspectApi } from './api/convertProspect';
import { customFormApi } from './api/customForm';
import { customLinksApi } from './api/customLinks';
import { dailyWorkoutsApi } from './api/dailyWorkouts';
import { devicesApi } from './api/devices';
import { exercisesApi } from './api/exercises';
import { extensionsApi } from './api/extensions';
import { featureFlagsApi } from './api/featureFlags';
import { filesApi } from './api/files';
import { fmsApi } from './api/fms';
import { foodsApi } from './api/foods';
import { goalsApi } from './api/goals';
import { graphsApi } from './api/graphs';
import { groceryListsApi } from './api/groceryLists';
import { groupApi } from './api/group';
import { groupChallengesApi } from './api/groupChallenges';
import { habitsApi } from './api/habits';
import { healthDataApi } from './api/healthData';
import { inAppBannerApi } from './api/inAppBanner';
import { locationsApi } from './api/locations';
import { loginApi } from './api/login';
import { makePaymentApi } from './api/makePayment';
import { mealPicturesApi } from './api/mealPictures';
import { mealPlansApi } from './api/mealPlans';
import { mealTemplatesApi, seedTemplatePhotos } from './api/mealTemplates';
import { mediaApi } from './api/media';
import { membershipApi } from './api/membership';
import { messageFilesApi, seedMessageFiles } from './api/messageFiles';
import { messengerApi, messengerSocketApi } from './api/messenger';
import { mfpApi } from './api/mfp';
import { notificationCenterApi } from './api/notificationCenter';
import { nutritionApi, seedMealPhotos } from './api/nutrition';
import { pagesApi } from './api/pages';
import { partnersApi } from './api/partners';
import { partnersDiaryApi } from './api/partnersDiary';
import { paymentInfoApi } from './api/paymentInfo';
import { photosApi } from './api/photos';
import { printPagesApi } from './api/printPages';
import { programLibraryApi } from './api/programLibrary';
import { programsApi } from './api/programs';
import { prospectSignUpApi } from './api/prospectSignUp';
import { recurringServicesApi } from './api/recurringServices';
import { selfBookingApi } from './api/selfBooking';
import { sessionCreditsApi } from './api/sessionCredits';
import { storeProductsApi } from './api/storeProducts';
import { supportApi } from './api/support';
import { termsApi } from './api/terms';
import { timelineApi } from './api/timeline';
import { trainerNotesApi } from './api/trainerNotes';
import { trainersApi } from './api/trainers';
import { usageApi } from './api/usage';
import { userApi } from './api/user';
import { userGroupsApi } from './api/userGroups';
import { userTagsApi } from './api/userTags';
import { videoCallApi } from './api/videoCall';
import { waterTrackerApi } from './api/waterTracker';
import { workoutsApi } from './api/workouts';
import type { Business, Seed } from './business';
import { seedAppointments } from './seed/appointments';
import { seedAttachments } from './seed/attachments';
import { seedBilling } from './seed/billing';
import { seedBodyStats } from './seed/bodyStats';
import { seedBranding } from './seed/branding';
import { seedCalendar } from './seed/calendar';
import { seedClasses } from './seed/classes';
import { seedClassOfferings } from './seed/classOfferings';
import { seedClients } from './seed/clients';
import { seedClubAppointments } from './seed/clubAppointments';
import { seedClubGoods } from './seed/clubGoods';
import { seedClubMembers } from './seed/clubMembers';
import { seedClubs } from './seed/clubs';
import { seedComments } from './seed/comments';
import { seedCustomLinks } from './seed/customLinks';
import { seedDailyWorkouts } from './seed/dailyWorkouts';
import { seedDevices } from './seed/devices';
import { seedExercises } from './seed/exercises';
import { seedExtensions } from './seed/extensions';
import { seedFeatureFlags } from './seed/featureFlags';
import { seedFiles } from './seed/files';
import { seedFms } from './seed/fms';
import { seedFoods } from './seed/foods';
import { seedGoals } from './seed/goals';
import { seedGroceryLists } from './seed/groceryLists';
import { seedGroupChallenges } from './seed/groupChallenges';
import { seedHabits } from './seed/habits';
import { seedHealthData } from './seed/healthData';
import { seedInAppBanner } from './seed/inAppBanner';
import { seedLocations } from './seed/locations';
import { seedLogin } from './seed/login';
import { seedMealPlans } from './seed/mealPlans';
import { seedMealTemplates } from './seed/mealTemplates';
import { seedMessenger } from './seed/messenger';
import { seedNotificationCenter } from './seed/notificationCenter';
import { seedNutrition } from './seed/nutrition';
import { seedPartners } from './seed/partners';
import { seedPeople } from './seed/people';
import { seedPersonalCalendars } from './seed/personalCalendars';
import { seedPhotos } from './seed/photos';
import { seedProducts } from './seed/products';
import { seedPrograms } from './seed/programs';
import { seedProspectSignUp } from './seed/prospectSignUp';
import { seedReferAFriend } from './seed/referAFriend';
import { seedSessionCredits } from './seed/sessionCredits';
import { seedTimeline } from './seed/timeline';
import { seedTrainerNotes } from './seed/trainerNotes';
import { seedTrainerVideos } from './seed/trainerVideos';
import { seedUser } from './seed/user';
import { seedUserGroups } from './seed/userGroups';
import { seedVideoRooms } from './seed/videoRooms';
import { seedWaterTracker } from './seed/waterTracker';
import { seedWorkouts } from './seed/workouts';
import type { SocketApi } from './sockets';

/** All paths of the sandbox, by feature. */
export const api: Api = {
  ...accomplishmentsApi,
  ...appointmentsApi,
  ...attendanceApi,
  ...attachmentsApi,
  ...autoMessagesApi,
  ...billingApi,
  ...bodyStatsApi,
  ...calendarApi,
  ...cardioApi,
  ...classesApi,
  ...classOfferingsApi,
  ...clubAppointmentsApi,
  ...clubShopApi,
  ...clubsApi,
  ...commentsApi,
  ...convertProspectApi,
  ...customFormApi,
  ...customLinksApi,
  ...dailyWorkoutsApi,
  ...devicesApi,
  ...exercisesApi,
  ...extensionsApi,
  ...featureFlagsApi,
  ...filesApi,
  ...fmsApi,
  ...foodsApi,
  ...goalsApi,
  ...graphsApi,
  ...groceryListsApi,
  ...groupApi,
  ...groupChallengesApi,
  ...habitsApi,
  ...healthDataApi,
  ...inAppBannerApi,
  ...locationsApi,
  ...loginApi,
  ...makePaymentApi,
  ...mediaApi,
  ...mealPicturesApi,
  ...mealPlansApi,
  ...mealTemplatesApi,
  ...membershipApi,
  ...messageFilesApi,
  ...messengerApi,
  ...notificationCenterApi,
  ...nutritionApi,
  ...partnersDiaryApi,
  ...partnersApi,
  ...mfpApi,
  ...pagesApi,
  ...paymentInfoApi,
  ...photosApi,
  ...programLibraryApi,
  ...programsApi,
  ...printPagesApi,
  ...prospectSignUpApi,
  ...recurringServicesApi,
  ...selfBookingApi,
  ...sessionCreditsApi,
  ...storeProductsApi,
  ...supportApi,
  ...termsApi,
  ...timelineApi,
  ...trainerNotesApi,
  ...trainersApi,
  ...usageApi,
  ...userApi,
  ...userGroupsApi,
  ...userTagsApi,
  ...videoCallApi,
  ...waterTrackerApi,
  ...workoutsApi,
};

/** All socket events that the sandbox handles, by feature. */
export const socketApi: SocketApi = { ...messengerSocketApi };

/**
 * The order is a rule of this list. Every function receives the same object and sees only what the
 * functions above it have stored there, so one that reads another's data must stand below it. A
 * field that is read too early is undefined, although the type says that it exists, so the
 * compiler doesn't report a wrong order. To add a feature's data, import its function and insert
 * it after everything that it reads. A function that is imported but not listed here never runs
 * for a new business. Some entries come from the api folder instead of the seed folder, such as
 * seedMealPhotos, seedTemplatePhotos and seedMessageFiles, but they run in the same way.
 */
const seeds: Seed[] = [
  seedPeople,
  seedDevices,
  seedFiles,
  seedLocations,
  seedProspectSignUp,
  seedFeatureFlags,
  seedExtensions,
  seedBranding,
  seedUser,
  seedLogin,
  seedClients,
  seedProducts,
  seedPrograms,
  seedExercises,
  seedWorkouts,
  seedDailyWorkouts,
  seedUserGroups,
  seedGroupChallenges,
  seedHabits,
  seedHealthData,
  seedPartners,
  seedFoods,
  seedMealTemplates,
  seedMealPlans,
  seedGroceryLists,
  seedNutrition,
  seedMealPhotos,
  seedTemplatePhotos,
  seedCalendar,
  seedComments,
  seedPhotos,
  seedBodyStats,
  seedFms,
  seedGoals,
  seedAppointments,
  seedClubAppointments,
  seedClubMembers,
  seedClubs,
  seedClasses,
  seedClubGoods,
  seedPersonalCalendars,
  seedReferAFriend,
  seedSessionCredits,
  seedClassOfferings,
  seedTimeline,
  seedTrainerNotes,
  seedTrainerVideos,
  seedAttachments,
  seedBilling,
  seedMessenger,
  seedMessageFiles,
  seedCustomLinks,
  seedNotificationCenter,
  seedInAppBanner,
  seedWaterTracker,
  seedVideoRooms,
];

/** Creates the sandbox's data. `size` is the number of the studio's clients. */
export function createBusiness(size = 72): Business {
  // The cast is needed because only `size` exists at this point, while the type already promises
  // the complete data. Until the loop below has ended, the object is therefore unfinished and
  // shouldn't be handed to anything but the seeds. `size` is stored first so that even the first
  // seed can read it. The default of 72 applies when the argument is left out or undefined. Other
  // numbers, including 0, are passed on unchanged, because nothing here checks their range.
  const business = { size } as Business;
  // Each seed works by changing the object that it gets, since its return value is ignored here.
  // The calls run one after another and aren't awaited, so a seed has to finish its work before it
  // returns. Data that is added later, for example after a promise, could be absent for the seeds
  // that follow and for the caller. An exception in a seed stops the loop and reaches the caller,
  // which then gets no business at all rather than a partly filled one.
  for (const seed of seeds) seed(business);
  // The same object that the seeds have filled is returned, not a copy, so later changes by the
  // caller apply to everything that holds it. A second call begins with a new object and runs the
  // whole list again.
  return business;
}
