/*
 * Checks the combined texts for mistakes that the compiler can't see. The tests cover keys chosen
 * at run time, the wording for different counts, labels that must differ, and words or spaces
 * typed twice. They read everything through strings, so they also exercise the way the sections
 * are put together.
 */
import { strings } from './strings';

/**
 * An object or array has text if anything nested in it does. A missing entry becomes {} and has
 * none. A function has none either, because Object.values finds no texts in it.
 */
const hasText = (entry: unknown): boolean =>
  typeof entry === 'string' ? entry !== '' : Object.values(entry ?? {}).some(hasText);

/** Texts whose key is only known at run time. The compiler can't find a missing key here. */
const keyedTexts: [string, object, string][] = [
  ['permission.deniedCameraText', strings.permission.deniedCameraText, 'ios android'],
  ['permission.deniedMicrophoneText', strings.permission.deniedMicrophoneText, 'ios android'],
  ['permission.deniedCalendarText', strings.permission.deniedCalendarText, 'ios android'],
  ['permission.notificationText', strings.permission.notificationText, 'ios android'],
  [
    'nullScreen',
    strings.nullScreen,
    `contactList groupNotification trainerPicker userGroupFilter clientListSearch clientListFilter productShare viewProduct
    apptClientsList apptClientsPicked sessionCredit exercise appointmentAvailability calendarSyncNoPermission
    calendarSyncNoResults cameraOff challengeNotStarted challengeStartingSoon classOffering classOfferingOld comment
    connection data deletedEntry findAClass findAClassFilters group groupNoMembers habit mealPlan mealPlannerFirstTime
    noChallenges noGoalHit noGoalSet noMembershipData noMessages noMyMeals noMyRecipesSwap noPastMeals noPrivilege
    noProductToSell noRecipes noSelectedTrainer noSelfRechargeServices noUploads nutritionGraph paymentInfo plans purchase
    search somethingWentWrong trainerLeft trainerNotes workoutNotes`,
  ],
  ['goals.addNew', strings.goals.addNew, 'textGoal weightGoal nutritionGoal habitGoal'],
  ['goals.goalType', strings.goals.goalType, 'calorieOnly protein fullMacros'],
  ['goals.mealTrackingType', strings.goals.mealTrackingType, 'trackWithQM trackWithMFP trackWithFitbit'],
  ['goals.nutrition.tracking', strings.goals.nutrition.tracking, 'trackWithQM trackWithMFP trackWithFitbit'],
  ['goals.titleHeader', strings.goals.titleHeader, 'current upcoming past'],
  ['summary.completed.subtitle', strings.summary.completed.subtitle, 'workout cardio'],
  [
    'videoCall.lobby',
    strings.videoCall.lobby,
    `connected connecting callEnded sessionEnded ratingSubmitted mediaBlocked connectionError invalidToken
    permissionDenied ratingFeedback`,
  ],
  ['videoCall.error.inPast', strings.videoCall.error.inPast, 'appointment class'],
  ['clientList.addMenu.addNewClient', strings.clientList.addMenu.addNewClient, 'Client Member'],
  ['appt.errorCallExpired', strings.appt.errorCallExpired, 'appointment class'],
  ['appt.errorOnlyAttendant', strings.appt.errorOnlyAttendant, 'appointment class'],
  ['appt.errorNoAttendee', strings.appt.errorNoAttendee, 'appointment class'],
  ['appt.refundTitle', strings.appt.refundTitle, 'appointment class'],
  ['appt.refundDescription', strings.appt.refundDescription, 'appointment class'],
  ['moreMenu.dailyClientSummary', strings.moreMenu.dailyClientSummary, 'Client Member'],
  ['moreMenu.weeklyClientSummary', strings.moreMenu.weeklyClientSummary, 'Client Member'],
  ['processingVideo', strings.processingVideo, 'compressing processing uploading failed'],
  ['trackingPreferencesNames', strings.trackingPreferencesNames, 'trackWithQM trackWithMFP trackWithFitbit noTracking'],
];

// %s prints the path, which is why the callback itself ignores it.
test.each(keyedTexts)('%s has a text for every value', (_path, record, keys) => {
  const texts = record as Record<string, unknown>;
  // The lists may span lines, so they are split at any run of whitespace. Comparing the leftovers
  // with [] makes a failure name the missing keys.
  expect(keys.split(/\s+/).filter((key) => !hasText(texts[key]))).toEqual([]);
});

// Covers functions that choose between wordings, with values on both sides of the choice.
test('counts and choices use the right words', () => {
  const { congratulations } = strings.summary;
  const { buildDialogMessage } = strings.moveItem;
  // map also passes the index, so a second parameter added to one of these functions would receive
  // it.
  expect([0, 1, 2].map(strings.workoutPreview.exercisesCount)).toEqual(['0 Exercises', '1 Exercise', '2 Exercises']);
  // 0 and 1 share the singular here, unlike the exercise count above, where 0 takes the plural.
  expect([0, 1, 2].map(congratulations.subtitle.achieved)).toEqual([
    'You’ve achieved your new personal record!',
    'You’ve achieved your new personal record!',
    'You’ve achieved your new personal records!',
  ]);
  // 5400 / 3600 = 1.5 hours. The dot is escaped so that it matches only a dot.
  expect(congratulations.subtitle.milestoneTimeCardio(5400)).toMatch(/when you hit 1\.5 hours\.$/);
  expect(congratulations.title.fastestRun(137)).toBe('Fastest run ever!');
  expect(congratulations.title.longestRun(900001)).toBe('Longest activity ever!');
  expect([true, false].map(strings.dialogs.toggleItem)).toEqual(['Unable to check item', 'Unable to uncheck item']);
  expect(buildDialogMessage('reminderPhoto', '01 MAY 2025')).toBe('Progress photos already scheduled for 01 MAY 2025.');
  // Without an item type, the message falls back to "Calendar item".
  expect(buildDialogMessage(undefined, '01 MAY 2025')).toBe('Calendar item already scheduled for 01 MAY 2025.');
});

// If two of these texts were equal, code that compares them would take one kind for the other.
test('texts that the app compares with each other differ', () => {
  const { manageExercise, moreMenu, profileVideo, welcomeVideo } = strings;
  const queueKinds = [manageExercise.videoType, welcomeVideo.videoType, profileVideo.videoType];
  // Makes one row of three labels for each title. as const keeps the titles as literal types, so
  // they can index the records.
  const digests = (['Client', 'Member'] as const).map((title) => [
    moreMenu.dailyClientSummary[title],
    moreMenu.weeklyClientSummary[title],
    moreMenu.growthResourcesAndUpdates,
  ]);
  for (const texts of [queueKinds, ...digests]) {
    // A Set drops duplicates, so a size of 3 means that all three differ. Adding a label to a row
    // changes this number.
    expect(new Set(texts).size).toBe(3);
  }
});

test('no text contains a repeated word or space', () => {
  // Functions yield nothing, so texts built at run time aren't checked here.
  const textsIn = (entry: unknown): string[] =>
    typeof entry === 'string' ? [entry] : Object.values(entry ?? {}).flatMap(textsIn);
  // Finds two spaces in a row, or a word repeated after one space. "the the" matches; "The the"
  // doesn't, because case counts, and "is island" doesn't, because of the last \b.
  expect(textsIn(strings).filter((text) => / {2}|\b(\w+) \1\b/.test(text))).toEqual([]);
});
