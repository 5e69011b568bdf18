import type { Reducer } from 'redux';
import { extensionsReducer, persist as persistExtensions } from '@/common/extensions/reducer';
import { featureFlagsReducer } from '@/common/featureFlags/reducer';
import { groupSettingsReducer } from '@/common/group/reducer';
import { locationReducer } from '@/common/locations/reducer';
import { navBarReducer, persist as persistNavBar } from '@/common/navigation/reducer';
import { persist as persistUser, userReducer } from '@/common/user/reducer/user';
import { persist as persistUserProfile, userProfileReducer } from '@/common/user/reducer/userProfile';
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
import { accomplismentStatsReducer, persist as persistAccomplishmentStats } from '@/feature/accomplishments/reducer';
import { menuReducer, persist as persistMenu } from '@/feature/addMenu/reducer';
import { appointmentsRootReducer, persist as persistAppointments } from '@/feature/appointments/reducer';
import { persist as persistUserAttachment, userAttachmentReducer } from '@/feature/attachments/reducer';
import { bodyStatsReducer, persist as persistBodyStats } from '@/feature/bodyStats/reducer';
import { calendarReducer, persist as persistCalendar } from '@/feature/calendar/reducer';
import { calendarSyncReducer, persist as persistCalendarSync } from '@/feature/calendarSync/reducer';
import { cardioReducer, persist as persistCardio } from '@/feature/cardio/reducer';
import { classesReducer, persist as persistClasses } from '@/feature/classes/reducer';
import { clientDashboardReducer, persist as persistClientDashboard } from '@/feature/clientDashboard/reducer';
import { clientContextReducer, persist as persistClientContext } from '@/feature/clients/reducer/clientContext';
import {
  clientListReducer,
  contactListReducer,
  persist as persistClientList,
  persistContactList,
} from '@/feature/clients/reducer/clientList';
import { clientSummaryReducer, persist as persistClientSummary } from '@/feature/clients/reducer/clientSummary';
import { persist as persistSession, sessionReducer } from '@/feature/clients/reducer/session';
import {
  locationTrainerPicker,
  persistLocationTrainerPicker,
  persistTrainers,
  userTrainersReducer,
} from '@/feature/clients/reducer/trainers';
import { customLinksReducer, persist as persistCustomLinks } from '@/feature/customLinks/reducer';
import { exerciseDetailsReducer, persist as persistExerciseDetails } from '@/feature/exerciseDetails/reducer';
import { rpeReducer } from '@/feature/exertion/reducer';
import { fmsReducer, persist as persistFms } from '@/feature/fms/reducer';
import { goalsReducer, persist as persistGoals } from '@/feature/goals/reducer';
import { graphsReducer, persist as persistGraphs } from '@/feature/graphs/reducer';
import { groupChallengesReducer, persist as persistGroupChallenges } from '@/feature/groupChallenges/reducer';
import { habitReducer, persist as persistHabit } from '@/feature/habits/reducer';
import { persist as persistHealthData } from '@/feature/healthSync/persist';
import { healthDataReducer, persistSelectedGraph, selectedGraphReducer } from '@/feature/healthSync/reducer';
import { persist as persistVideoWorkout, videoWorkoutReducer } from '@/feature/importWorkouts/reducer';
import { persist as persistXolInAppBanner, xolInAppBannerReducer } from '@/feature/inAppBanner/reducer';
import { loginReducer, persist as persistLogin } from '@/feature/login/reducer';
import { loginSequenceReducer, persist as persistLoginSequence } from '@/feature/loginSequence/reducer';
import { manageExerciseReducer, persist as persistManageExercise } from '@/feature/manageExercise/edit/reducer';
import { exerciseLibraryReducer, persist as persistExerciseLibrary } from '@/feature/manageExercise/reducer';
import { persist as persistMealPlanner } from '@/feature/mealPlanner/persist';
import {
  groceryListFiltersReducer,
  groceryListReducer,
  persist as persistGroceryList,
} from '@/feature/mealPlanner/reducer/grocery';
import { mealPlanDaysReducer } from '@/feature/mealPlanner/reducer/mealPlanDays';
import { mealPlannerReducer } from '@/feature/mealPlanner/reducer/mealPlanner';
import { mealPlanReducer, persist as persistMealPlans } from '@/feature/mealPlanner/reducer/mealPlans';
import { persist as persistMealTracker } from '@/feature/mealTracker/persist';
import { customFoodAlertReducer } from '@/feature/mealTracker/reducer/mealFood';
import { mealTrackerReducer } from '@/feature/mealTracker/reducer/mealTracker';
import { persist as persistMessengerV4 } from '@/feature/messenger/persist';
import { clientPickerReducer, persist as persistClientPicker } from '@/feature/messenger/reducer/clientPicker';
import { downloadsReducer, persist as persistDownloads } from '@/feature/messenger/reducer/downloads';
import { messengerReducer } from '@/feature/messenger/reducer/messengerV4';
import { persist as persistMessengerSearch, searchReducer } from '@/feature/messenger/reducer/search';
import { persist as persistMessengerSidePanel, sidePanelReducer } from '@/feature/messenger/reducer/sidePanel';
import { persist as persistTalkingHead, talkingHeadReducer } from '@/feature/messenger/reducer/talkingHead';
import { notificationCenterReducer, persist as persistNotificationCenter } from '@/feature/notificationCenter/reducer';
import { deviceReducer } from '@/feature/notifications/reducer';
import { dailyNutritionReducer, persist as persistDailyNutrition } from '@/feature/nutrition/reducer/dailyNutrition';
import { nutritionGraphReducer, persist as persistNutritionGraph } from '@/feature/nutrition/reducer/nutritionGraph';
import { persist as persistRemoteConfig, remoteConfigReducer } from '@/feature/outageBanner/reducer';
import { paymentInfoReducer } from '@/feature/paymentInfo/reducer';
import {
  cameraSettingsReducer,
  persist as persistPhotos,
  persistPhotoUploads,
  photosReducer,
  photoUploadsReducer,
} from '@/feature/photos/reducer';
import { planWorkoutsFiltersPersist, planWorkoutsPersist, trainingPlansPersist } from '@/feature/planWorkouts/persist';
import { planWorkoutsFiltersReducer, planWorkoutsReducer, trainingPlanReducer } from '@/feature/planWorkouts/reducer';
import { persist as persistProgram, programReducer } from '@/feature/programLibrary/reducer';
import { persist as persistProspectSignUp, prospectSignUpReducer } from '@/feature/prospectSignUp/reducer';
import { reminderReducer } from '@/feature/reminders/reducer';
import { persist as persistXolThingsTodo, xolThingsTodoReducer } from '@/feature/thingsToDo/reducer';
import { notesReducer, persist as persistNotes } from '@/feature/trainerNotes/reducer';
import { persist as persistUserGroups, userGroupsReducer } from '@/feature/usergroups/reducer';
import { persist as persistUserPrograms, userProgramsReducer } from '@/feature/userPrograms/reducer';
import { persist as persistUserTag, userTagReducer } from '@/feature/userTags/reducer';
import { persist as persistWaterTracker, waterTrackerReducer } from '@/feature/waterTracker/reducer';
import { persist as persistWorkoutBuilder, workoutBuilderReducer } from '@/feature/workoutBuilder/reducer';
import { persist as persistWorkoutDef } from '@/feature/workoutDef/persist';
import { persistScheduledWorkouts, scheduledWorkoutsReducer, workoutDefReducer } from '@/feature/workoutDef/reducer';
import { persist as persistWorkoutLibrary, workoutLibraryReducer } from '@/feature/workoutLibrary/reducer';
import { persist as persistWorkout } from '@/feature/workoutTracker/persist';
import { workoutReducer } from '@/feature/workoutTracker/reducer';
import { exerciseReducer, persist as persistExerciseImageDownloaded } from '@/feature/workoutTracker/stats/reducer';
import { persist as persistXolShop, xolShopReducer } from '@/feature/xolShop/reducer';
import { guideReducer } from '@/ui/guide/reducer';
import { generalTimerReducer, timerReducer } from '@/ui/timer/reducer';

type Slice<State> = { reducer: Reducer<State>; persist: SlicePersistence<any> };
const whole: SlicePersistence = {};

/** The whole state tree: each slice's reducer, and what of it is kept on the device. */
const table = {
  accomplishmentStats: { reducer: accomplismentStatsReducer, persist: persistAccomplishmentStats },
  appointments: { reducer: appointmentsRootReducer, persist: persistAppointments },
  appState: { reducer: appStateReducer, persist: whole },
  appUpdate: { reducer: appUpdateReducer, persist: persistAppUpdate },
  bodyStats: { reducer: bodyStatsReducer, persist: persistBodyStats },
  brandingSettings: { reducer: brandingReducer, persist: whole },
  calendar: { reducer: calendarReducer, persist: persistCalendar },
  calendarSync: { reducer: calendarSyncReducer, persist: persistCalendarSync },
  cameraSettings: { reducer: cameraSettingsReducer, persist: whole },
  cardio: { reducer: cardioReducer, persist: persistCardio },
  classes: { reducer: classesReducer, persist: persistClasses },
  clientContext: { reducer: clientContextReducer, persist: persistClientContext },
  customFoodAlert: { reducer: customFoodAlertReducer, persist: whole },
  customLinks: { reducer: customLinksReducer, persist: persistCustomLinks },
  clientDashboard: { reducer: clientDashboardReducer, persist: persistClientDashboard },
  clientList: { reducer: clientListReducer, persist: persistClientList },
  clientSummary: { reducer: clientSummaryReducer, persist: persistClientSummary },
  connectionType: { reducer: connectionTypeReducer, persist: persistConnectivity },
  connectivityState: { reducer: connectivityStateReducer, persist: persistConnectivity },
  contactList: { reducer: contactListReducer, persist: persistContactList },
  dailyNutrition: { reducer: dailyNutritionReducer, persist: persistDailyNutrition },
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
  healthData: { reducer: healthDataReducer, persist: persistHealthData },
  location: { reducer: locationReducer, persist: whole },
  locationTrainerPicker: { reducer: locationTrainerPicker, persist: persistLocationTrainerPicker },
  login: { reducer: loginReducer, persist: persistLogin },
  loginSequence: { reducer: loginSequenceReducer, persist: persistLoginSequence },
  manageExercise: { reducer: manageExerciseReducer, persist: persistManageExercise },
  mealTracker: { reducer: mealTrackerReducer, persist: persistMealTracker },
  nutritionReducer: { reducer: nutritionGraphReducer, persist: persistNutritionGraph },
  mealPlanDays: { reducer: mealPlanDaysReducer, persist: whole },
  mealPlanner: { reducer: mealPlannerReducer, persist: persistMealPlanner },
  waterTracker: { reducer: waterTrackerReducer, persist: persistWaterTracker },
  groceryList: { reducer: groceryListReducer, persist: persistGroceryList },
  groceryListFilters: { reducer: groceryListFiltersReducer, persist: whole },
  mealPlans: { reducer: mealPlanReducer, persist: persistMealPlans },
  menu: { reducer: menuReducer, persist: persistMenu },
  messengerSidePanel: { reducer: sidePanelReducer, persist: persistMessengerSidePanel },
  messengerV4: { reducer: messengerReducer, persist: persistMessengerV4 },
  navBar: { reducer: navBarReducer, persist: persistNavBar },
  networkQueue: { reducer: networkQueueReducer, persist: persistNetworkQueue },
  notes: { reducer: notesReducer, persist: persistNotes },
  notificationCenterReducer: { reducer: notificationCenterReducer, persist: persistNotificationCenter },
  paymentInfo: { reducer: paymentInfoReducer, persist: whole },
  photos: { reducer: photosReducer, persist: persistPhotos },
  photoUploads: { reducer: photoUploadsReducer, persist: persistPhotoUploads },
  planWorkouts: { reducer: planWorkoutsReducer, persist: planWorkoutsPersist },
  planWorkoutsFilters: { reducer: planWorkoutsFiltersReducer, persist: planWorkoutsFiltersPersist },
  program: { reducer: programReducer, persist: persistProgram },
  prospectSignUp: { reducer: prospectSignUpReducer, persist: persistProspectSignUp },
  readiness: { reducer: readinessReducer, persist: persistReadiness },
  reminder: { reducer: reminderReducer, persist: whole },
  remoteConfig: { reducer: remoteConfigReducer, persist: persistRemoteConfig },
  rpe: { reducer: rpeReducer, persist: whole },
  runtimeState: { reducer: runtimeStateReducer, persist: persistRuntimeState },
  scheduledWorkouts: { reducer: scheduledWorkoutsReducer, persist: persistScheduledWorkouts },
  selectedGraph: { reducer: selectedGraphReducer, persist: persistSelectedGraph },
  session: { reducer: sessionReducer, persist: persistSession },
  sessionCount: { reducer: sessionCountReducer, persist: whole },
  syncQueue: { reducer: syncQueueReducer, persist: whole },
  timer: { reducer: timerReducer, persist: whole },
  trainingPlans: { reducer: trainingPlanReducer, persist: trainingPlansPersist },
  uploader: { reducer: uploaderReducer, persist: persistUploader },
  user: { reducer: userReducer, persist: persistUser },
  userAttachment: { reducer: userAttachmentReducer, persist: persistUserAttachment },
  userGroups: { reducer: userGroupsReducer, persist: persistUserGroups },
  userProfile: { reducer: userProfileReducer, persist: persistUserProfile },
  userPrograms: { reducer: userProgramsReducer, persist: persistUserPrograms },
  userSettings: { reducer: userSettingsReducer, persist: persistUserSettings },
  userTag: { reducer: userTagReducer, persist: persistUserTag },
  userTrainers: { reducer: userTrainersReducer, persist: persistTrainers },
  videoWorkout: { reducer: videoWorkoutReducer, persist: persistVideoWorkout },
  workflowState: { reducer: workflowReducer, persist: persistWorkflow },
  workout: { reducer: workoutReducer, persist: persistWorkout },
  workoutBuilder: { reducer: workoutBuilderReducer, persist: persistWorkoutBuilder },
  workoutDef: { reducer: workoutDefReducer, persist: persistWorkoutDef },
  workoutLibrary: { reducer: workoutLibraryReducer, persist: persistWorkoutLibrary },
  xolInAppBanner: { reducer: xolInAppBannerReducer, persist: persistXolInAppBanner },
  xolShop: { reducer: xolShopReducer, persist: persistXolShop },
  xolThingsTodo: { reducer: xolThingsTodoReducer, persist: persistXolThingsTodo },
  talkingHeadVisibility: { reducer: talkingHeadReducer, persist: persistTalkingHead },
  clientPicker: { reducer: clientPickerReducer, persist: persistClientPicker },
  messengerSearch: { reducer: searchReducer, persist: persistMessengerSearch },
} satisfies { [Key in keyof RootState]: Slice<RootState[Key]> };

const rows = Object.entries(table) as [string, Slice<any>][];
const pick = <Value>(choose: (slice: Slice<any>) => Value) =>
  Object.fromEntries(rows.map(([key, slice]) => [key, choose(slice)]));

export const reducers = pick(({ reducer }) => reducer) as { [Key in keyof RootState]: Reducer<RootState[Key]> };
export const persistence = pick(({ persist }) => persist);
