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
import { fetchBannerDataEpic } from '@/feature/notifications/inAppBanner/epics';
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
import { receiveDeepLinkEpic } from '@/root/links/epics';
import { openTabEpics } from '@/root/main/epics';

/** A place whose feature isn't built yet, or that is free. */
const none = undefined;

/**
 * Everything that the app does in answer to an action, in the order in which the epics see it. That order is relied on:
 * a new epic takes the place that is kept for its feature, or a free one, and never moves the others.
 *
 * Those that answer to a start's own actions are marked. The others are evaluated and started with the first other action,
 * so that no start pays for them.
 */
export const places: [serves: string, epic: (() => Epic) | undefined, when?: 'start'][] = [
  ['sign-out', () => logoutEpics], // 1
  ['password reset', () => resetPasswordEpics], // 2
  ['information and prompt dialogs', () => infoEpic], // 3
  ['whose requests are measured', () => httpMetricsUserEpic, 'start'], // 4
  ['sign-in and the token refresh', () => loginEpics, 'start'], // 5
  ['business settings', () => getSettingsEpic], // 6
  ['the businesses of an e-mail', () => businessLookupEpic], // 7
  ['the upload queue', () => uploadQueueEpic, 'start'], // 8
  ['branding', () => brandingEpics], // 9
  ['the enterprise login', () => enterpriseLoginEpics], // 10
  ['file downloads through the offline queue', () => downloadFileEpic], // 11
  ['workflow memory', () => workflowEpic], // 12
  ['profile pictures through the offline queue', () => downloadProfileImageEpic], // 13
  ['the offline request queue', () => networkQueueEpic, 'start'], // 14
  ['the sync queue', () => syncQueueEpic, 'start'], // 15
  ['body stats', () => bodyStatsRootEpic], // 16
  ['daily workouts', () => dailyWorkoutRootEpic], // 17
  ['the calendar', () => calendarEpics], // 18
  ['the phone calendar', () => phoneCalendarSyncEpics], // 19
  ['best and past stats', none], // 20
  ['the movement screen', () => fmsRootEpic], // 21
  ['training plans', () => planWorkoutsEpics], // 22
  ['moving a calendar item', () => moveItem], // 23
  ['daily nutrition', () => dailyNutritionEpic], // 24
  ['goals', () => goalsEpic], // 25
  ['habits', () => habitsEpic], // 26
  ["the phone's health store", () => healthDataRootEpic], // 27
  ['partner extensions', () => extensionEpics], // 28
  ["the user's requests", () => userEpics], // 29
  ['the session count', () => checkUserSessionCount], // 30
  ['trainers by location', () => trainersEpics], // 31
  ['units', () => updateUnitsRequestService, 'start'], // 32
  ['cardio', () => cardioEpics], // 33
  ['the signed-in event', () => onLoginEvent], // 34
  ['user groups', () => userGroupEpics], // 35
  ['completion summaries', () => summaryRootEpic], // 36
  ['the client context', () => clientContextEpic], // 37
  ["the client context's requests", none], // 38
  ["a trainer's appointments", () => appointmentEpics], // 39
  ["the club's appointments", () => xolAppointmentEpics], // 40
  ['class offerings', () => classOfferingEpics], // 41
  ['video calls', () => videoCallEpics], // 42
  ['progress photos', () => photosEpics], // 43
  ['exercise details', () => exerciseDetailsEpics], // 44
  ['the push token and device', () => deviceEpics], // 45
  ['measured screens', () => performanceMetricsEpic, 'start'], // 46
  ['graphs', () => graphsRootEpic], // 47
  ['client files', () => userAttachmentEpics], // 48
  ["naming a client's file", () => attachmentDownloadEpics], // 49
  ['trainer notes', () => trainerNoteEpics], // 50
  ['the client list', () => clientListEpics], // 51
  ['its filter', () => clientFilterEpics], // 52
  ['reminders', () => reminderEpics], // 53
  ['the set-up after signing in', () => firstTimeEpic], // 54
  ['the first steps after signing in', () => loginSequenceEpics], // 55
  ['opening the main tabs', () => openTabEpics], // 56
  ['foreground and background', () => appStateEpics, 'start'], // 57
  ['payment information', () => paymentInfoEpics], // 58
  ['session credits', () => sessionCreditEpics],
  ['the profile picture', () => profileIconEpics], // 59
  ['the real-time socket', () => socketEpics, 'start'], // 60
  ['the workout library', () => fetchLibraryEpic], // 61
  ['the automatic message', () => autoMessageEpic], // 62
  ['push notifications', () => pushOpenEpics], // 63
  ['partner apps', () => partnerAppsEpic], // 64
  ['diary sharing', () => mfpDiaryShareRootEpic], // 65
  ['Withings', () => withingsRootEpic], // 66
  ['Fitbit', () => fitbitRootEpic], // 67
  ['locations', () => locationEpics], // 68
  ['custom exercises', () => manageExerciseEpics], // 69
  ['who does a shared workout', () => getWodStatusEpic], // 70
  ['user tags', () => userTagEpics], // 71
  ['the messenger', () => messengerEpics], // 72
  ['connectivity', () => connectivityEpic, 'start'], // 73
  ['the notification centre', () => notificationCenterEpics], // 74
  ['perceived exertion', () => rpeEpics], // 75
  ['an item that is gone', () => errorItemNotFoundEpic], // 76
  ['the workout builder', () => workoutBuilderEpics], // 77
  ["the client's home", () => clientDashboardEpics], // 78
  ['the support e-mail', () => supportEmailEpics], // 79
  ['links', () => receiveDeepLinkEpic], // 80
  ['usage events', () => usageEpic, 'start'], // 81
  ['recovery after a crash', () => errorRecoveryEpic, 'start'], // 82
  ["a client's session", () => sessionEpics], // 83
  ['profiles', () => profileEpics], // 84
  ['importing into a plan', () => importWorkoutsEpics], // 85
  ['the app-support e-mail', () => appSupportEpics], // 86
  ['the rehydrate gate and the shared preferences', () => appEventsEpic, 'start'], // 87
  ['data for widgets and the watch', () => sharedDataEpics], // 88
  ['programs and phases', () => programsEpic], // 89
  ['accomplishments', () => accomplishmentStatsEpic], // 90
  ['digital passes', () => digitalPassEpics], // 91
  ['member roles', () => memberRoleEpics], // 92
  ['the nutrition graph', () => nutritionGraphEpic], // 93
  ['the meal tracker', () => mealTrackerEpic], // 94
  ['widgets at sign-in and sign-out', () => updateWidgetsEpic], // 95
  ['finding a class', () => findAClassEpics], // 96
  ['the add menu', () => addMenuEpics], // 97
  ['membership', () => membershipEpics], // 98
  ['custom links', () => customLinksEpics], // 99
  ['the side panel', () => sidePanelEpics], // 100
  ['the master programs', () => programLibraryEpics], // 101
  ['meal plans', () => mealPlannerEpic], // 102
  ['water tracker', () => waterTrackerEpic],
  ['Garmin', () => garminRootEpic], // 103
  ['the rating prompt', () => npsRatingEpic], // 104
  ['discovering meals', () => discoverMealsEpic], // 105
  ['workout definitions', () => workoutDefEpics], // 106
  ['thread search', none], // 107
  ['comments', () => commentsEpics], // 108
  ['the timeline', () => timelineEpics],
  ['check-in history', () => checkInHistoryEpics], // 109
  ['clubs', () => clubEpics],
  ['printable pages', () => openWebPrintPageEpic], // 110
  ['group challenges', () => groupChallengesEpics], // 111
  ['making a payment', () => makePaymentEpics], // 112
  ['the club shop', () => shopEpics], // 113
  ['sessions for a booking', () => selfRechargeEpics],
  ['recurring services', () => recurringServiceEpics],
  ["offers of a trainer's products", () => storeProductEpics],
  ['interval workouts', () => intervalWorkoutEpics], // 114
  ['the in-app banner', () => fetchBannerDataEpic], // 115
  ['guest sign-up', () => prospectSignUpEpics], // 116
  ['converting a guest', () => convertProspectEpics], // 117
  ['class booking in the redesigned look', () => xolClassEpics], // 118
  ['things to do', () => thingsToDoEpics], // 119
  ['custom forms', () => customFormEpics], // 120
  ['feature flags', () => getFeatureFlagEpic], // 121
  ['developer tools', () => clearAndReloadEpic], // 122
  ['what the watch measures', () => watchStatsEpics, 'start'], // 123
  ['remote configuration', () => remoteConfigEpic], // 124
  ['the welcome video', () => welcomeVideoEpics],
  ['the profile video', () => profileVideoEpics],
  ['groceries that were ticked without reception', () => resendGroceriesEpic, 'start'], // 125
];

export const epics = places.flatMap(([, load, when]) => {
  if (!load) return [];
  return when === 'start' ? load() : idleDuring(startActions, load);
});
