import { extensionEpics } from '@/common/extensions/epics';
import { getFeatureFlagEpic } from '@/common/featureFlags/epics';
import { getSettingsEpic } from '@/common/group/epics';
import { locationEpics } from '@/common/locations/epics';
import { updateUnitsRequestService } from '@/common/units/epics';
import { userEpics } from '@/common/user/requests/epics/userEpics';
import { watchStatsEpics } from '@/common/watch/epics';
import { brandingEpics } from '@/common/whiteLabel/epics';
import { workflowEpic } from '@/common/workflow/epics';
import { appEventsEpic } from '@/core/appEvents/epics';
import { appStateEpics } from '@/core/appState/epics';
import { connectivityEpic } from '@/core/connectivity/epics';
import { downloadFileEpic, downloadProfileImageEpic } from '@/core/files/epics';
import { errorItemNotFoundEpic } from '@/core/itemNotFound/epics';
import { performanceMetricsEpic } from '@/core/performanceMetrics/epics';
import { networkQueueEpic } from '@/core/queues/epics/networkQueue';
import { syncQueueEpic } from '@/core/queues/epics/syncQueue';
import { errorRecoveryEpic } from '@/core/recovery/epics';
import { infoEpic } from '@/core/requests/epics';
import { httpMetricsUserEpic } from '@/core/server/httpMetrics';
import { checkUserSessionCount, npsRatingEpic } from '@/core/sessionCount/epics';
import { type Epic, idleDuring } from '@/core/store/epics';
import { startActions } from '@/core/store/startActions';
import { uploadQueueEpic } from '@/core/uploads/epics';
import { usageEpic } from '@/core/usage/epics';
import { groupChallengesEpics } from '@/feature/community/challenges/epics';
import { commentsEpics } from '@/feature/community/comments/epics';
import { userGroupEpics } from '@/feature/community/groups/epics';
import { autoMessageEpic } from '@/feature/community/messenger/autoMessage/epics';
import { socketEpics } from '@/feature/community/messenger/epics/live/socket';
import { messengerEpics } from '@/feature/community/messenger/epics/messenger';
import { sidePanelEpics } from '@/feature/community/messenger/epics/sidePanel/open';
import { timelineEpics } from '@/feature/community/timeline/epics';
import { videoCallEpics } from '@/feature/community/videoCall/epics';
import { customLinksEpics } from '@/feature/home/customLinks/epics';
import { clearAndReloadEpic } from '@/feature/home/developerTools/epics';
import { appSupportEpics, supportEmailEpics } from '@/feature/home/support/epics';
import { openWebPrintPageEpic } from '@/feature/home/webPrintPage/epics';
import { sharedDataEpics, updateWidgetsEpic } from '@/feature/home/widgets/epics';
import { inAppBannerEpics } from '@/feature/notifications/inAppBanner/epics';
import { notificationCenterEpics } from '@/feature/notifications/notificationCenter/epics';
import { remoteConfigEpic } from '@/feature/notifications/outageBanner/epics';
import { pushOpenEpics } from '@/feature/notifications/pushes/epics';
import { deviceEpics } from '@/feature/notifications/pushes/epics/device';
import { dailyNutritionEpic } from '@/feature/nutrition/dailyNutrition/epics/day';
import { nutritionGraphEpic } from '@/feature/nutrition/dailyNutrition/epics/graph';
import { mealPlannerEpic } from '@/feature/nutrition/mealPlanner/epics';
import { resendGroceriesEpic } from '@/feature/nutrition/mealPlanner/epics/grocery';
import { discoverMealsEpic } from '@/feature/nutrition/mealTracker/epics/discover';
import { mealTrackerEpic } from '@/feature/nutrition/mealTracker/epics/mealTracker';
import { waterTrackerEpic } from '@/feature/nutrition/waterTracker/epics';
import { attachmentDownloadEpics, userAttachmentEpics } from '@/feature/people/attachments/epics';
import { clientContextEpic } from '@/feature/people/clients/epics/clientContext';
import { clientFilterEpics } from '@/feature/people/clients/epics/clientFilter';
import { clientListEpics } from '@/feature/people/clients/epics/clientList';
import { sessionEpics } from '@/feature/people/clients/epics/session';
import { trainersEpics } from '@/feature/people/clients/epics/trainers';
import { customFormEpics } from '@/feature/people/customForm/epics';
import { memberRoleEpics } from '@/feature/people/memberRole/epics';
import { profileEpics } from '@/feature/people/profile/epics/profile';
import { profileIconEpics } from '@/feature/people/profile/epics/profileIcon';
import { trainerNoteEpics } from '@/feature/people/trainerNotes/epics';
import { profileVideoEpics, welcomeVideoEpics } from '@/feature/people/trainerVideos/epics';
import { userTagEpics } from '@/feature/people/userTags/epics';
import { accomplishmentStatsEpic } from '@/feature/progress/accomplishments/epics';
import { bodyStatsRootEpic } from '@/feature/progress/bodyStats/epics';
import { summaryRootEpic } from '@/feature/progress/celebration/epics';
import { fmsRootEpic } from '@/feature/progress/fms/epics';
import { goalsEpic } from '@/feature/progress/goals/epics';
import { graphsRootEpic } from '@/feature/progress/graphs/epics';
import { habitsEpic } from '@/feature/progress/habits/epics';
import { fitbitRootEpic } from '@/feature/progress/healthSync/epics/partners/fitbit';
import { garminRootEpic } from '@/feature/progress/healthSync/epics/partners/garmin';
import { mfpDiaryShareRootEpic } from '@/feature/progress/healthSync/epics/partners/mfpDiaryShare';
import { partnerAppsEpic } from '@/feature/progress/healthSync/epics/partners/partnerApps';
import { withingsRootEpic } from '@/feature/progress/healthSync/epics/partners/withings';
import { healthDataRootEpic } from '@/feature/progress/healthSync/epics/root';
import { photosEpics } from '@/feature/progress/photos/epics';
import { clientDashboardEpics } from '@/feature/progress/progressTiles/epics/clientDashboard';
import { convertProspectEpics } from '@/feature/purchases/convertProspect/epics';
import { digitalPassEpics } from '@/feature/purchases/digitalPasses/epics';
import { makePaymentEpics } from '@/feature/purchases/makePayment/epics';
import { membershipEpics } from '@/feature/purchases/membership/epics';
import { paymentInfoEpics } from '@/feature/purchases/paymentInfo/epics';
import { recurringServiceEpics } from '@/feature/purchases/recurringServices/epics';
import { selfRechargeEpics } from '@/feature/purchases/selfRecharge/epics';
import { sessionCreditEpics } from '@/feature/purchases/sessionCredits/epics';
import { shopEpics } from '@/feature/purchases/shop/epics';
import { storeProductEpics } from '@/feature/purchases/storeProducts/epics';
import { addMenuEpics } from '@/feature/schedule/addMenu/epics';
import { appointmentEpics } from '@/feature/schedule/appointments/epics/appointmentEpics';
import { xolAppointmentEpics } from '@/feature/schedule/appointments/epics/club';
import { calendarEpics } from '@/feature/schedule/calendar/epics/calendarEpics';
import { moveItem } from '@/feature/schedule/calendar/epics/move';
import { phoneCalendarSyncEpics } from '@/feature/schedule/calendarSync/epics';
import { checkInHistoryEpics } from '@/feature/schedule/checkInHistory/epics';
import { findAClassEpics, xolClassEpics } from '@/feature/schedule/classes/epics/classEpics';
import { classOfferingEpics } from '@/feature/schedule/classOffering/epics';
import { clubEpics } from '@/feature/schedule/club/epics';
import { reminderEpics } from '@/feature/schedule/reminders/epics';
import { thingsToDoEpics } from '@/feature/schedule/thingsToDo/epics';
import { enterpriseLoginEpics } from '@/feature/signIn/enterprise/epics';
import { businessLookupEpic } from '@/feature/signIn/login/epics/businessLookup';
import { loginEpics, onLoginEvent } from '@/feature/signIn/login/epics/signIn';
import { logoutEpics } from '@/feature/signIn/login/epics/signOut';
import { firstTimeEpic } from '@/feature/signIn/loginSequence/epics/setUp';
import { loginSequenceEpics } from '@/feature/signIn/loginSequence/epics/steps';
import { prospectSignUpEpics } from '@/feature/signIn/prospectSignUp/epics';
import { resetPasswordEpics } from '@/feature/signIn/resetPassword/epics';
import { cardioEpics } from '@/feature/training/cardio/epics';
import { exerciseDetailsEpics } from '@/feature/training/exerciseDetails/epics';
import { manageExerciseEpics } from '@/feature/training/exerciseLibrary/epics';
import { rpeEpics } from '@/feature/training/exertion/epics';
import { intervalWorkoutEpics } from '@/feature/training/intervalWorkout/epics';
import { getWodStatusEpic } from '@/feature/training/liveFeed/epics';
import { programsEpic } from '@/feature/training/programs/epics';
import { programLibraryEpics } from '@/feature/training/programs/library/epics';
import { planWorkoutsEpics } from '@/feature/training/programs/phases/epics';
import { workoutBuilderEpics } from '@/feature/training/workoutBuilder/epics';
import { workoutDefEpics } from '@/feature/training/workoutDef/epics';
import { fetchLibraryEpic } from '@/feature/training/workoutLibrary/epics';
import { importWorkoutsEpics } from '@/feature/training/workoutLibrary/importing/epics';
import { dailyWorkoutRootEpic } from '@/feature/training/workoutTracker/epics';
import { comeBackEpic } from '@/root/comeBack';
import { receiveDeepLinkEpic } from '@/root/links/epics';
import { openTabEpics } from '@/root/main/epics';

/**
 * All epics of the app, in the order in which they receive an action. If several epics handle the same action, their actions
 * are emitted in this order, and some epics rely on it. So never change the order. Add a new epic at the end, unless its
 * actions must come before another's.
 *
 * Epics that handle an action of the app's start are marked with 'start'. The others are loaded with the first other action,
 * which keeps the start fast.
 */
export const places: [serves: string, epic: () => Epic, when?: 'start'][] = [
  ['sign-out', () => logoutEpics],
  ['password reset', () => resetPasswordEpics],
  ['information and prompt dialogs', () => infoEpic],
  ['whose requests are measured', () => httpMetricsUserEpic, 'start'],
  ['sign-in and the token refresh', () => loginEpics, 'start'],
  ['business settings', () => getSettingsEpic],
  ['the businesses of an e-mail', () => businessLookupEpic],
  ['the upload queue', () => uploadQueueEpic, 'start'],
  ['branding', () => brandingEpics],
  ['the enterprise login', () => enterpriseLoginEpics],
  ['file downloads through the offline queue', () => downloadFileEpic],
  ['workflow memory', () => workflowEpic],
  ['profile pictures through the offline queue', () => downloadProfileImageEpic],
  ['the offline request queue', () => networkQueueEpic, 'start'],
  ['the sync queue', () => syncQueueEpic, 'start'],
  ['body stats', () => bodyStatsRootEpic],
  ['daily workouts', () => dailyWorkoutRootEpic],
  ['the calendar', () => calendarEpics],
  ['the phone calendar', () => phoneCalendarSyncEpics],
  ['the movement screen', () => fmsRootEpic],
  ['training plans', () => planWorkoutsEpics],
  ['moving a calendar item', () => moveItem],
  ['daily nutrition', () => dailyNutritionEpic],
  ['goals', () => goalsEpic],
  ['habits', () => habitsEpic],
  ["the phone's health store", () => healthDataRootEpic],
  ['partner extensions', () => extensionEpics],
  ["the user's requests", () => userEpics],
  ['the session count', () => checkUserSessionCount],
  ['trainers by location', () => trainersEpics],
  ['units', () => updateUnitsRequestService, 'start'],
  ['cardio', () => cardioEpics],
  ['the signed-in event', () => onLoginEvent],
  ['user groups', () => userGroupEpics],
  ['completion summaries', () => summaryRootEpic],
  ['the client context', () => clientContextEpic],
  ["a trainer's appointments", () => appointmentEpics],
  ["the club's appointments", () => xolAppointmentEpics],
  ['class offerings', () => classOfferingEpics],
  ['video calls', () => videoCallEpics],
  ['progress photos', () => photosEpics],
  ['exercise details', () => exerciseDetailsEpics],
  ['the push token and device', () => deviceEpics],
  ['measured screens', () => performanceMetricsEpic, 'start'],
  ['graphs', () => graphsRootEpic],
  ['client files', () => userAttachmentEpics],
  ["naming a client's file", () => attachmentDownloadEpics],
  ['trainer notes', () => trainerNoteEpics],
  ['the client list', () => clientListEpics],
  ['its filter', () => clientFilterEpics],
  ['reminders', () => reminderEpics],
  ['the set-up after signing in', () => firstTimeEpic],
  ['the first steps after signing in', () => loginSequenceEpics],
  ['opening the main tabs', () => openTabEpics],
  ['foreground and background', () => appStateEpics, 'start'],
  ['payment information', () => paymentInfoEpics],
  ['session credits', () => sessionCreditEpics],
  ['the profile picture', () => profileIconEpics],
  ['the real-time socket', () => socketEpics, 'start'],
  ['the workout library', () => fetchLibraryEpic],
  ['the automatic message', () => autoMessageEpic],
  ['push notifications', () => pushOpenEpics],
  ['partner apps', () => partnerAppsEpic],
  ['diary sharing', () => mfpDiaryShareRootEpic],
  ['Withings', () => withingsRootEpic],
  ['Fitbit', () => fitbitRootEpic],
  ['locations', () => locationEpics],
  ['custom exercises', () => manageExerciseEpics],
  ['who does a shared workout', () => getWodStatusEpic],
  ['user tags', () => userTagEpics],
  ['the messenger', () => messengerEpics],
  ['connectivity', () => connectivityEpic, 'start'],
  ['the notification centre', () => notificationCenterEpics],
  ['perceived exertion', () => rpeEpics],
  ['an item that is gone', () => errorItemNotFoundEpic],
  ['the workout builder', () => workoutBuilderEpics],
  ["the client's home", () => clientDashboardEpics],
  ['the support e-mail', () => supportEmailEpics],
  ['links', () => receiveDeepLinkEpic],
  ['usage events', () => usageEpic, 'start'],
  ['recovery after a crash', () => errorRecoveryEpic, 'start'],
  ["a client's session", () => sessionEpics],
  ['profiles', () => profileEpics],
  ['importing into a plan', () => importWorkoutsEpics],
  ['the app-support e-mail', () => appSupportEpics],
  ['the rehydrate gate and the shared preferences', () => appEventsEpic, 'start'],
  ['data for widgets and the watch', () => sharedDataEpics],
  ['programs and phases', () => programsEpic],
  ['accomplishments', () => accomplishmentStatsEpic],
  ['digital passes', () => digitalPassEpics],
  ['member roles', () => memberRoleEpics],
  ['the nutrition graph', () => nutritionGraphEpic],
  ['the meal tracker', () => mealTrackerEpic],
  ['widgets at sign-in and sign-out', () => updateWidgetsEpic],
  ['finding a class', () => findAClassEpics],
  ['the add menu', () => addMenuEpics],
  ['membership', () => membershipEpics],
  ['custom links', () => customLinksEpics],
  ['the side panel', () => sidePanelEpics],
  ['the master programs', () => programLibraryEpics],
  ['meal plans', () => mealPlannerEpic],
  ['water tracker', () => waterTrackerEpic],
  ['Garmin', () => garminRootEpic],
  ['the rating prompt', () => npsRatingEpic],
  ['discovering meals', () => discoverMealsEpic],
  ['workout definitions', () => workoutDefEpics],
  ['comments', () => commentsEpics],
  ['the timeline', () => timelineEpics],
  ['check-in history', () => checkInHistoryEpics],
  ['clubs', () => clubEpics],
  ['printable pages', () => openWebPrintPageEpic],
  ['group challenges', () => groupChallengesEpics],
  ['making a payment', () => makePaymentEpics],
  ['the club shop', () => shopEpics],
  ['sessions for a booking', () => selfRechargeEpics],
  ['recurring services', () => recurringServiceEpics],
  ["offers of a trainer's products", () => storeProductEpics],
  ['interval workouts', () => intervalWorkoutEpics],
  ['the in-app banner', () => inAppBannerEpics],
  ['guest sign-up', () => prospectSignUpEpics],
  ['converting a guest', () => convertProspectEpics],
  ['class booking in the redesigned look', () => xolClassEpics],
  ['things to do', () => thingsToDoEpics],
  ['custom forms', () => customFormEpics],
  ['feature flags', () => getFeatureFlagEpic],
  ['developer tools', () => clearAndReloadEpic],
  ['what the watch measures', () => watchStatsEpics, 'start'],
  ['remote configuration', () => remoteConfigEpic],
  ['the welcome video', () => welcomeVideoEpics],
  ['the profile video', () => profileVideoEpics],
  ['groceries that were ticked without reception', () => resendGroceriesEpic, 'start'],
  ['what is open at the return', () => comeBackEpic],
];

export const epics = places.map(([, load, when]) => (when === 'start' ? load() : idleDuring(startActions, load)));
