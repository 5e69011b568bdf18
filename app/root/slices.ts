/*
 * Joins the reducers of the features into one table and derives from it the two maps that the rest
 * of the app can import. Each row pairs the reducer of a slice with its persistence options, under
 * the key the slice has in `RootState`. The table is turned into a list of rows once, and `pick`
 * goes through that list twice, taking the reducers the first time and the options the second.
 * Both maps therefore have the same keys in the same order, and a slice can't be in one and be
 * absent from the other. To add a slice, add its key to `RootState` and a row to the table; the
 * compiler rejects one without the other.
 */
import type { Reducer } from 'redux';
import { extensionsReducer, persist as persistExtensions } from '@/common/extensions/reducer';
import { featureFlagsReducer } from '@/common/featureFlags/reducer';
import { groupSettingsReducer } from '@/common/group/reducer';
import { locationReducer } from '@/common/locations/reducer';
import { navBarReducer, persist as persistNavBar } from '@/common/navigation/reducer';
import { persist as persistToday, todayReducer } from '@/common/today/reducer';
import { persist as persistUser, userReducer } from '@/common/user/reducer/user';
import { userProfileReducer } from '@/common/user/reducer/userProfile';
import { persist as persistUserSettings, userSettingsReducer } from '@/common/user/reducer/userSettings';
import { brandingReducer } from '@/common/whiteLabel/reducer';
import { persist as persistWorkflow, workflowReducer } from '@/common/workflow/reducer';
import { persist as persistReadiness, readinessReducer } from '@/core/appEvents/reducer';
import { appStateReducer } from '@/core/appState/reducer';
import { appUpdateReducer, persist as persistAppUpdate } from '@/core/appUpdate/reducer';
import {
  connectionTypeReducer,
  connectivityStateReducer,
  persist as persistConnectivity,
} from '@/core/connectivity/reducer';
import type { SlicePersistence } from '@/core/persistence/types';
import { networkQueueReducer, persist as persistNetworkQueue } from '@/core/queues/reducer/networkQueue';
import { persist as persistRuntimeState, runtimeStateReducer } from '@/core/queues/reducer/runtimeState';
import { syncQueueReducer } from '@/core/queues/reducer/syncQueue';
import { sessionCountReducer } from '@/core/sessionCount/reducer';
import type { RootState } from '@/core/store/state';
import { persist as persistUploader, uploaderReducer } from '@/core/uploads/reducer';
import { groupChallengesReducer, persist as persistGroupChallenges } from '@/feature/community/challenges/reducer';
import { persist as persistTalkingHead, talkingHeadReducer } from '@/feature/community/chatHead/reducer';
import { persist as persistComments } from '@/feature/community/comments/persist';
import { commentsV4Reducer } from '@/feature/community/comments/reducer';
import { persist as persistUserGroups, userGroupsReducer } from '@/feature/community/groups/reducer';
import { persist as persistMessengerV4 } from '@/feature/community/messenger/persist';
import {
  clientPickerReducer,
  persist as persistClientPicker,
} from '@/feature/community/messenger/reducer/clientPicker';
import { downloadsReducer, persist as persistDownloads } from '@/feature/community/messenger/reducer/downloads';
import { messengerReducer } from '@/feature/community/messenger/reducer/messengerV4';
import { persist as persistMessengerSearch, searchReducer } from '@/feature/community/messenger/reducer/search';
import {
  persist as persistMessengerSidePanel,
  sidePanelReducer,
} from '@/feature/community/messenger/reducer/sidePanel';
import { persistTimeline, timelineFilterReducer, timelineReducer } from '@/feature/community/timeline/reducer';
import { persist as persistVideoCall, videoCallReducer } from '@/feature/community/videoCall/reducer';
import { customLinksReducer, persist as persistCustomLinks } from '@/feature/home/customLinks/reducer';
import { persist as persistXolInAppBanner, xolInAppBannerReducer } from '@/feature/notifications/inAppBanner/reducer';
import {
  notificationCenterReducer,
  persist as persistNotificationCenter,
} from '@/feature/notifications/notificationCenter/reducer';
import { persist as persistRemoteConfig, remoteConfigReducer } from '@/feature/notifications/outageBanner/reducer';
import { deviceReducer } from '@/feature/notifications/pushes/reducer';
import {
  dailyNutritionReducer,
  persist as persistDailyNutrition,
} from '@/feature/nutrition/dailyNutrition/reducer/dailyNutrition';
import {
  nutritionGraphReducer,
  persist as persistNutritionGraph,
} from '@/feature/nutrition/dailyNutrition/reducer/nutritionGraph';
import { persist as persistMealPlanner } from '@/feature/nutrition/mealPlanner/persist';
import {
  groceryListFiltersReducer,
  groceryListReducer,
  persist as persistGroceryList,
} from '@/feature/nutrition/mealPlanner/reducer/grocery';
import { mealPlanDaysReducer } from '@/feature/nutrition/mealPlanner/reducer/mealPlanDays';
import { mealPlannerReducer } from '@/feature/nutrition/mealPlanner/reducer/mealPlanner';
import { mealPlanReducer, persist as persistMealPlans } from '@/feature/nutrition/mealPlanner/reducer/mealPlans';
import { persist as persistMealTracker } from '@/feature/nutrition/mealTracker/persist';
import { customFoodAlertReducer } from '@/feature/nutrition/mealTracker/reducer/mealFood';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { persist as persistSeenMeals, seenMealsReducer } from '@/feature/nutrition/mealTracker/reducer/seenMeals';
import { persist as persistWaterTracker, waterTrackerReducer } from '@/feature/nutrition/waterTracker/reducer';
import { persist as persistUserAttachment, userAttachmentReducer } from '@/feature/people/attachments/reducer';
import { clientContextReducer, persist as persistClientContext } from '@/feature/people/clients/reducer/clientContext';
import {
  clientListReducer,
  contactListReducer,
  persist as persistClientList,
  persistContactList,
} from '@/feature/people/clients/reducer/clientList';
import { clientSummaryReducer, persist as persistClientSummary } from '@/feature/people/clients/reducer/clientSummary';
import { persist as persistSession, sessionReducer } from '@/feature/people/clients/reducer/session';
import {
  locationTrainerPicker,
  persistLocationTrainerPicker,
  persistTrainers,
  userTrainersReducer,
} from '@/feature/people/clients/reducer/trainers';
import { customFormReducer, persist as persistCustomForm } from '@/feature/people/customForm/reducer';
import { notesReducer, persist as persistNotes } from '@/feature/people/trainerNotes/reducer';
import {
  persist as persistTrainerVideos,
  profileVideoReducer,
  welcomeVideoReducer,
} from '@/feature/people/trainerVideos/reducer';
import { persist as persistUserTag, userTagReducer } from '@/feature/people/userTags/reducer';
import {
  accomplismentStatsReducer,
  persist as persistAccomplishmentStats,
} from '@/feature/progress/accomplishments/reducer';
import { bodyStatsReducer, persist as persistBodyStats } from '@/feature/progress/bodyStats/reducer';
import { fmsReducer, persist as persistFms } from '@/feature/progress/fms/reducer';
import { goalsReducer, persist as persistGoals } from '@/feature/progress/goals/reducer';
import { graphsReducer, persist as persistGraphs } from '@/feature/progress/graphs/reducer';
import { habitReducer, persist as persistHabit } from '@/feature/progress/habits/reducer';
import { persist as persistHealthData } from '@/feature/progress/healthSync/persist';
import { healthConnectReducer } from '@/feature/progress/healthSync/reducer/healthConnect';
import { healthDataReducer } from '@/feature/progress/healthSync/reducer/healthData';
import {
  fitbitReducer,
  garminReducer,
  mfpReducer,
  persistMfp,
  withingsReducer,
} from '@/feature/progress/healthSync/reducer/partners';
import { persistSelectedGraph, selectedGraphReducer } from '@/feature/progress/healthSync/reducer/selectedGraph';
import {
  cameraSettingsReducer,
  persist as persistPhotos,
  persistPhotoUploads,
  photosReducer,
  photoUploadsReducer,
} from '@/feature/progress/photos/reducer';
import { clientDashboardReducer, persist as persistClientDashboard } from '@/feature/progress/progressTiles/reducer';
import { convertProspectReducer, persist as persistConvertProspect } from '@/feature/purchases/convertProspect/reducer';
import { digitalPassesReducer, persist as persistDigitalPasses } from '@/feature/purchases/digitalPasses/reducer';
import { makePaymentReducer, persist as persistMakePayment } from '@/feature/purchases/makePayment/reducer';
import { membershipReducer, persist as persistMembership } from '@/feature/purchases/membership/reducer';
import { paymentInfoReducer, persist as persistPaymentInfo } from '@/feature/purchases/paymentInfo/reducer';
import {
  persist as persistXolCancelRecurring,
  xolCancelRecurringReducer,
} from '@/feature/purchases/recurringServices/reducer';
import { memberSelfRechargeStore, persist as persistSelfRecharge } from '@/feature/purchases/selfRecharge/reducer';
import {
  persistBalance,
  persist as persistSessionCredits,
  sessionBalanceReducer,
  sessionTrackingReducer,
} from '@/feature/purchases/sessionCredits/reducer';
import { persist as persistXolShop, xolShopReducer } from '@/feature/purchases/shop/reducer';
import { persist as persistProducts, productReducer } from '@/feature/purchases/storeProducts/reducer';
import { menuReducer, persist as persistMenu } from '@/feature/schedule/addMenu/reducer';
import {
  appointmentSelfBookReducer,
  appointmentsRootReducer,
  persist as persistAppointments,
  persistSelfBook,
} from '@/feature/schedule/appointments/reducer';
import { calendarReducer, persist as persistCalendar } from '@/feature/schedule/calendar/reducer';
import { calendarSyncReducer, persist as persistCalendarSync } from '@/feature/schedule/calendarSync/reducer';
import { checkInHistoryReducer, persist as persistCheckInHistory } from '@/feature/schedule/checkInHistory/reducer';
import {
  filterClassesReducer,
  filterClassesReimagineReducer,
  persist as persistClassFilter,
} from '@/feature/schedule/classes/filter/reducer';
import { classesReducer, classesReimagineReducer, persist as persistClasses } from '@/feature/schedule/classes/reducer';
import { classOfferingReducer, persist as persistClassOffering } from '@/feature/schedule/classOffering/reducer';
import { clubReducer, persist as persistClub } from '@/feature/schedule/club/reducer';
import { reminderReducer } from '@/feature/schedule/reminders/reducer';
import { persist as persistXolThingsTodo, xolThingsTodoReducer } from '@/feature/schedule/thingsToDo/reducer';
import { loginReducer, persist as persistLogin } from '@/feature/signIn/login/reducer';
import { loginSequenceReducer, persist as persistLoginSequence } from '@/feature/signIn/loginSequence/reducer';
import { persist as persistProspectSignUp, prospectSignUpReducer } from '@/feature/signIn/prospectSignUp/reducer';
import { cardioReducer, persist as persistCardio } from '@/feature/training/cardio/reducer';
import { exerciseDetailsReducer, persist as persistExerciseDetails } from '@/feature/training/exerciseDetails/reducer';
import {
  manageExerciseReducer,
  persist as persistManageExercise,
} from '@/feature/training/exerciseLibrary/edit/reducer';
import {
  exerciseLibraryReducer,
  knownExercisesReducer,
  persist as persistExerciseLibrary,
  persistKnownExercises,
} from '@/feature/training/exerciseLibrary/reducer';
import { rpeReducer } from '@/feature/training/exertion/reducer';
import { persist as persistProgram, programReducer } from '@/feature/training/programs/library/reducer';
import {
  planWorkoutsFiltersPersist,
  planWorkoutsPersist,
  trainingPlansPersist,
} from '@/feature/training/programs/phases/persist';
import {
  planWorkoutsFiltersReducer,
  planWorkoutsReducer,
  trainingPlanReducer,
} from '@/feature/training/programs/phases/reducer';
import { persist as persistUserPrograms, userProgramsReducer } from '@/feature/training/programs/reducer';
import { persist as persistWorkoutBuilder, workoutBuilderReducer } from '@/feature/training/workoutBuilder/reducer';
import { persist as persistWorkoutDef } from '@/feature/training/workoutDef/persist';
import {
  persistScheduledWorkouts,
  scheduledWorkoutsReducer,
  workoutDefReducer,
} from '@/feature/training/workoutDef/reducer';
import {
  persist as persistVideoWorkout,
  videoWorkoutReducer,
} from '@/feature/training/workoutLibrary/importing/reducer';
import { persist as persistWorkoutLibrary, workoutLibraryReducer } from '@/feature/training/workoutLibrary/reducer';
import { persist as persistWorkout } from '@/feature/training/workoutTracker/persist';
import { workoutReducer } from '@/feature/training/workoutTracker/reducer';
import {
  exerciseReducer,
  persist as persistExerciseImageDownloaded,
} from '@/feature/training/workoutTracker/stats/reducer';
import { guideReducer } from '@/ui/guide/reducer';
import { generalTimerReducer, timerReducer } from '@/ui/timer/reducer';

/**
 * The shape of one row. `State` ties the reducer to the type that `RootState` gives for the key,
 * so a reducer with an incompatible state doesn't compile. The options are typed with `any` and
 * have no such tie: the compiler accepts the `persist` of one slice in the row of another. When
 * adding or moving a row, check by eye that both halves belong together. Some pairs of rows share
 * one `persist` on purpose of their shape, such as `classes` and `classesReimagine`, or
 * `profileVideo` and `welcomeVideo`, so a change to those options affects both slices.
 */
type Slice<State> = { reducer: Reducer<State>; persist: SlicePersistence<any> };
/**
 * Options with nothing set, for slices that need no rule of their own. `notPersisted` is absent
 * here, so a slice with these options isn't skipped by the test that looks for progress marks: a
 * loading flag added to such a slice is checked as soon as the search finds it. Many rows refer to
 * this same object, so it must stay empty. Setting a field on it would change the persistence of
 * all of them at once; a slice that needs an option should get an object of its own instead.
 */
const whole: SlicePersistence = {};

/** All slices of the state: their reducers, and which part of them is persisted. */
const table = {
  accomplishmentStats: { reducer: accomplismentStatsReducer, persist: persistAccomplishmentStats },
  appointments: { reducer: appointmentsRootReducer, persist: persistAppointments },
  appointmentSelfBook: { reducer: appointmentSelfBookReducer, persist: persistSelfBook },
  appState: { reducer: appStateReducer, persist: whole },
  today: { reducer: todayReducer, persist: persistToday },
  appUpdate: { reducer: appUpdateReducer, persist: persistAppUpdate },
  bodyStats: { reducer: bodyStatsReducer, persist: persistBodyStats },
  brandingSettings: { reducer: brandingReducer, persist: whole },
  calendar: { reducer: calendarReducer, persist: persistCalendar },
  calendarSync: { reducer: calendarSyncReducer, persist: persistCalendarSync },
  cameraSettings: { reducer: cameraSettingsReducer, persist: whole },
  cardio: { reducer: cardioReducer, persist: persistCardio },
  checkInHistory: { reducer: checkInHistoryReducer, persist: persistCheckInHistory },
  classes: { reducer: classesReducer, persist: persistClasses },
  classesReimagine: { reducer: classesReimagineReducer, persist: persistClasses },
  findAClassFilter: { reducer: filterClassesReducer, persist: persistClassFilter },
  findAClassFilterReimagine: { reducer: filterClassesReimagineReducer, persist: persistClassFilter },
  classOffering: { reducer: classOfferingReducer, persist: persistClassOffering },
  club: { reducer: clubReducer, persist: persistClub },
  clientContext: { reducer: clientContextReducer, persist: persistClientContext },
  customFoodAlert: { reducer: customFoodAlertReducer, persist: whole },
  customForm: { reducer: customFormReducer, persist: persistCustomForm },
  customLinks: { reducer: customLinksReducer, persist: persistCustomLinks },
  clientDashboard: { reducer: clientDashboardReducer, persist: persistClientDashboard },
  clientList: { reducer: clientListReducer, persist: persistClientList },
  clientSummary: { reducer: clientSummaryReducer, persist: persistClientSummary },
  commentsV4: { reducer: commentsV4Reducer, persist: persistComments },
  connectionType: { reducer: connectionTypeReducer, persist: persistConnectivity },
  connectivityState: { reducer: connectivityStateReducer, persist: persistConnectivity },
  contactList: { reducer: contactListReducer, persist: persistContactList },
  dailyNutrition: { reducer: dailyNutritionReducer, persist: persistDailyNutrition },
  digitalPasses: { reducer: digitalPassesReducer, persist: persistDigitalPasses },
  device: { reducer: deviceReducer, persist: whole },
  downloads: { reducer: downloadsReducer, persist: persistDownloads },
  exerciseDetails: { reducer: exerciseDetailsReducer, persist: persistExerciseDetails },
  exerciseImageDownloaded: { reducer: exerciseReducer, persist: persistExerciseImageDownloaded },
  exerciseLibrary: { reducer: exerciseLibraryReducer, persist: persistExerciseLibrary },
  extensions: { reducer: extensionsReducer, persist: persistExtensions },
  featureFlags: { reducer: featureFlagsReducer, persist: whole },
  fms: { reducer: fmsReducer, persist: persistFms },
  generalTimer: { reducer: generalTimerReducer, persist: whole },
  goals: { reducer: goalsReducer, persist: persistGoals },
  graphs: { reducer: graphsReducer, persist: persistGraphs },
  groupChallenges: { reducer: groupChallengesReducer, persist: persistGroupChallenges },
  groupSettings: { reducer: groupSettingsReducer, persist: whole },
  guide: { reducer: guideReducer, persist: whole },
  habit: { reducer: habitReducer, persist: persistHabit },
  healthConnect: { reducer: healthConnectReducer, persist: whole },
  withings: { reducer: withingsReducer, persist: whole },
  fitbit: { reducer: fitbitReducer, persist: whole },
  garmin: { reducer: garminReducer, persist: whole },
  mfp: { reducer: mfpReducer, persist: persistMfp },
  healthData: { reducer: healthDataReducer, persist: persistHealthData },
  knownExercises: { reducer: knownExercisesReducer, persist: persistKnownExercises },
  location: { reducer: locationReducer, persist: whole },
  locationTrainerPicker: { reducer: locationTrainerPicker, persist: persistLocationTrainerPicker },
  login: { reducer: loginReducer, persist: persistLogin },
  loginSequence: { reducer: loginSequenceReducer, persist: persistLoginSequence },
  manageExercise: { reducer: manageExerciseReducer, persist: persistManageExercise },
  makePayment: { reducer: makePaymentReducer, persist: persistMakePayment },
  mealTracker: { reducer: mealTrackerReducer, persist: persistMealTracker },
  seenMeals: { reducer: seenMealsReducer, persist: persistSeenMeals },
  nutritionReducer: { reducer: nutritionGraphReducer, persist: persistNutritionGraph },
  mealPlanDays: { reducer: mealPlanDaysReducer, persist: whole },
  mealPlanner: { reducer: mealPlannerReducer, persist: persistMealPlanner },
  waterTracker: { reducer: waterTrackerReducer, persist: persistWaterTracker },
  groceryList: { reducer: groceryListReducer, persist: persistGroceryList },
  groceryListFilters: { reducer: groceryListFiltersReducer, persist: whole },
  mealPlans: { reducer: mealPlanReducer, persist: persistMealPlans },
  membership: { reducer: membershipReducer, persist: persistMembership },
  menu: { reducer: menuReducer, persist: persistMenu },
  messengerSidePanel: { reducer: sidePanelReducer, persist: persistMessengerSidePanel },
  messengerV4: { reducer: messengerReducer, persist: persistMessengerV4 },
  navBar: { reducer: navBarReducer, persist: persistNavBar },
  networkQueue: { reducer: networkQueueReducer, persist: persistNetworkQueue },
  notes: { reducer: notesReducer, persist: persistNotes },
  notificationCenterReducer: { reducer: notificationCenterReducer, persist: persistNotificationCenter },
  paymentInfo: { reducer: paymentInfoReducer, persist: persistPaymentInfo },
  photos: { reducer: photosReducer, persist: persistPhotos },
  photoUploads: { reducer: photoUploadsReducer, persist: persistPhotoUploads },
  planWorkouts: { reducer: planWorkoutsReducer, persist: planWorkoutsPersist },
  planWorkoutsFilters: { reducer: planWorkoutsFiltersReducer, persist: planWorkoutsFiltersPersist },
  profileVideo: { reducer: profileVideoReducer, persist: persistTrainerVideos },
  program: { reducer: programReducer, persist: persistProgram },
  convertProspect: { reducer: convertProspectReducer, persist: persistConvertProspect },
  productReducer: { reducer: productReducer, persist: persistProducts },
  prospectSignUp: { reducer: prospectSignUpReducer, persist: persistProspectSignUp },
  readiness: { reducer: readinessReducer, persist: persistReadiness },
  reminder: { reducer: reminderReducer, persist: whole },
  remoteConfig: { reducer: remoteConfigReducer, persist: persistRemoteConfig },
  rpe: { reducer: rpeReducer, persist: whole },
  runtimeState: { reducer: runtimeStateReducer, persist: persistRuntimeState },
  scheduledWorkouts: { reducer: scheduledWorkoutsReducer, persist: persistScheduledWorkouts },
  selectedGraph: { reducer: selectedGraphReducer, persist: persistSelectedGraph },
  selfRecharge: { reducer: memberSelfRechargeStore, persist: persistSelfRecharge },
  session: { reducer: sessionReducer, persist: persistSession },
  sessionCount: { reducer: sessionCountReducer, persist: whole },
  syncQueue: { reducer: syncQueueReducer, persist: whole },
  timeline: { reducer: timelineReducer, persist: persistTimeline },
  timelineFilter: { reducer: timelineFilterReducer, persist: whole },
  timer: { reducer: timerReducer, persist: whole },
  trainingPlans: { reducer: trainingPlanReducer, persist: trainingPlansPersist },
  uploader: { reducer: uploaderReducer, persist: persistUploader },
  user: { reducer: userReducer, persist: persistUser },
  userAttachment: { reducer: userAttachmentReducer, persist: persistUserAttachment },
  userGroups: { reducer: userGroupsReducer, persist: persistUserGroups },
  userProfile: { reducer: userProfileReducer, persist: whole },
  userPrograms: { reducer: userProgramsReducer, persist: persistUserPrograms },
  sessionBalance: { reducer: sessionBalanceReducer, persist: persistBalance },
  sessionTracking: { reducer: sessionTrackingReducer, persist: persistSessionCredits },
  userSettings: { reducer: userSettingsReducer, persist: persistUserSettings },
  userTag: { reducer: userTagReducer, persist: persistUserTag },
  userTrainers: { reducer: userTrainersReducer, persist: persistTrainers },
  videoCall: { reducer: videoCallReducer, persist: persistVideoCall },
  videoWorkout: { reducer: videoWorkoutReducer, persist: persistVideoWorkout },
  welcomeVideo: { reducer: welcomeVideoReducer, persist: persistTrainerVideos },
  workflowState: { reducer: workflowReducer, persist: persistWorkflow },
  workout: { reducer: workoutReducer, persist: persistWorkout },
  workoutBuilder: { reducer: workoutBuilderReducer, persist: persistWorkoutBuilder },
  workoutDef: { reducer: workoutDefReducer, persist: persistWorkoutDef },
  workoutLibrary: { reducer: workoutLibraryReducer, persist: persistWorkoutLibrary },
  xolCancelRecurring: { reducer: xolCancelRecurringReducer, persist: persistXolCancelRecurring },
  xolInAppBanner: { reducer: xolInAppBannerReducer, persist: persistXolInAppBanner },
  xolShop: { reducer: xolShopReducer, persist: persistXolShop },
  xolThingsTodo: { reducer: xolThingsTodoReducer, persist: persistXolThingsTodo },
  talkingHeadVisibility: { reducer: talkingHeadReducer, persist: persistTalkingHead },
  clientPicker: { reducer: clientPickerReducer, persist: persistClientPicker },
  messengerSearch: { reducer: searchReducer, persist: persistMessengerSearch },
} satisfies { [Key in keyof RootState]: Slice<RootState[Key]> };

/**
 * `Object.entries` can't keep the link between a key and the state type of its row, so the rows
 * are cast to one common type with `any` as the state. The exact types come back in the cast on
 * `reducers`. The rows keep the order in which the table is written, because none of its keys
 * looks like an integer, which JavaScript would move to the front. The sign-out test compares its
 * list of surviving slices in this order, so moving `today` below `readiness`, for example, would
 * make that test fail although the reducers behave the same.
 */
const rows = Object.entries(table) as [string, Slice<any>][];
/**
 * Builds an object with the keys of the table and, for each, the value that `choose` takes from
 * the row. For the row `mfp`, choosing `persist` gives the entry `mfp: persistMfp`, and choosing
 * `reducer` gives `mfp: mfpReducer`. The values are passed on as they are, not copied, so rows
 * that share an options object still share it in the result. The result is typed as an object with
 * arbitrary string keys, since `Object.fromEntries` doesn't know which keys the rows have.
 */
const pick = <Value>(choose: (slice: Slice<any>) => Value) =>
  Object.fromEntries(rows.map(([key, slice]) => [key, choose(slice)]));

/**
 * The cast gives each key its own state type again, which was lost in `rows`. The compiler can't
 * confirm it at this place, but it holds because `satisfies` has checked the table against
 * `RootState` and `pick` neither drops nor renames a key. Keep both in step with this line: if
 * `pick` began to filter rows, the type would still promise a reducer for every key, and the gap
 * would appear only at runtime as undefined.
 */
export const reducers = pick(({ reducer }) => reducer) as { [Key in keyof RootState]: Reducer<RootState[Key]> };
/**
 * Without a cast, this map accepts any string as a key, which suits callers that get the name of a
 * slice from text, as the test does when it splits 'calendar.isLoading'. The price is that a
 * misspelled key compiles and yields undefined, so reading `notPersisted` from it would throw. The
 * keys matter beyond this module: the test passes them to `SliceEntry` and reads the saved slice
 * at `persist:` followed by the key, for example `persist:calendar`. Renaming a row therefore also
 * changes the name under which its saved data is looked up.
 */
export const persistence = pick(({ persist }) => persist);
