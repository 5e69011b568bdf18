/*
 * Gathers the text sections of the app into one object, strings, which is read by section and key,
 * as in strings.phase.title. The imports bring in the sections, lazily receives them as functions,
 * and Table describes the result as read-only at every depth. That protection exists in the types
 * alone: nothing here freezes the objects, so a cast could still change a text that all readers
 * share. A new section needs both an import and an entry in sections; with the import alone,
 * reading it from strings doesn't compile.
 */
import { lazily } from '@/core/lazily/lazily';
import { accomplishments } from './accomplishments';
import { addMenu } from './addMenu';
import { addons } from './addons';
import { addToWalletButton } from './addToWalletButton';
import { allNotesStrings } from './allNotesStrings';
import { allPlansStrings } from './allPlansStrings';
import { appleWatch } from './appleWatch';
import { appointmentSelfBooking } from './appointmentSelfBooking';
import { appointmentStrings } from './appointmentStrings';
import { appointmentTexts } from './appointmentTexts';
import { appt } from './appt';
import { appUpdateAlert } from './appUpdateAlert';
import { attachment } from './attachment';
import { autoFillWorkoutStat } from './autoFillWorkoutStat';
import { bannerStrings } from './bannerStrings';
import { bodyStats } from './bodyStats';
import { buttons } from './buttons';
import { calendar } from './calendar';
import { calendarSync } from './calendarSync';
import { camera } from './camera';
import { cameraControls } from './cameraControls';
import { cardio } from './cardio';
import { cardioActivityTitleNames } from './cardioActivityTitleNames';
import { cardioDetails } from './cardioDetails';
import { cardioStats } from './cardioStats';
import { checkInHistoryTexts } from './checkInHistoryTexts';
import { classList } from './classList';
import { classListReimagine } from './classListReimagine';
import { classOfferingTexts } from './classOfferingTexts';
import { classStatus } from './classStatus';
import { clientActivation } from './clientActivation';
import { clientDashboard } from './clientDashboard';
import { clientFilter } from './clientFilter';
import { clientList } from './clientList';
import { clientPickerStrings } from './clientPickerStrings';
import { codePush } from './codePush';
import { connectApps } from './connectApps';
import { connectedDeviceSync } from './connectedDeviceSync';
import { consultation } from './consultation';
import { convertProspect } from './convertProspect';
import { customFormStrings } from './customFormStrings';
import { customLinks } from './customLinks';
import { datePicker } from './datePicker';
import { dialogs } from './dialogs';
import { digitalPasses } from './digitalPasses';
import { enterprise } from './enterprise';
import { exertion } from './exertion';
import { externalLinks } from './externalLinks';
import { feedbackBanner } from './feedbackBanner';
import { findAClass } from './findAClass';
import { findAClassReimagineTexts } from './findAClassReimagineTexts';
import { findAClassTexts } from './findAClassTexts';
import { findAClub } from './findAClub';
import { fitbit } from './fitbit';
import { fms } from './fms';
import { garmin } from './garmin';
import { genericErrorMessages } from './genericErrorMessages';
import { goals } from './goals';
import { graphView } from './graphView';
import { groupAddNewMembers } from './groupAddNewMembers';
import { groupChallenges } from './groupChallenges';
import { groups } from './groups';
import { guide } from './guide';
import { habit } from './habit';
import { havingTroubleButton } from './havingTroubleButton';
import { healthConnect } from './healthConnect';
import { healthKit } from './healthKit';
import { imagePicker } from './imagePicker';
import { infoBlock } from './infoBlock';
import { inputValidation } from './inputValidation';
import { liveFeed } from './liveFeed';
import { loginScreen } from './loginScreen';
import { mainScreen } from './mainScreen';
import { makePayment } from './makePayment';
import { manageExercise } from './manageExercise';
import { mealPlannerStrings } from './mealPlannerStrings';
import { meals } from './meals';
import { mealsDetail } from './mealsDetail';
import { mealTrackerSettings } from './mealTrackerSettings';
import { mealTrackerStrings } from './mealTrackerStrings';
import { memberRole } from './memberRole';
import { membership } from './membership';
import { membershipPlanManagement } from './membershipPlanManagement';
import { messenger } from './messenger';
import { messengerReactionView } from './messengerReactionView';
import { messengerTile } from './messengerTile';
import { moreMenu } from './moreMenu';
import { moveItem } from './moveItem';
import { msgrNewBtn } from './msgrNewBtn';
import { navbar } from './navbar';
import { notificationCenterStrings } from './notificationCenterStrings';
import { notificationSettings } from './notificationSettings';
import { notifications } from './notifications';
import { nps } from './nps';
import { nullScreen } from './nullScreen';
import { nutrition } from './nutrition';
import { nutritionGoalMealPlanner } from './nutritionGoalMealPlanner';
import { nutritionWorkflow } from './nutritionWorkflow';
import { onboarding } from './onboarding';
import { onDemandFilter } from './onDemandFilter';
import { paymentInfo } from './paymentInfo';
import { paymentInfoXOL } from './paymentInfoXOL';
import { permission } from './permission';
import { personalBests } from './personalBests';
import { phase } from './phase';
import { photos } from './photos';
import { plansPage } from './plansPage';
import { privacySettings } from './privacySettings';
import { processingVideo } from './processingVideo';
import { productOfferStrings } from './productOfferStrings';
import { productShare } from './productShare';
import { profile } from './profile';
import { profileVideo } from './profileVideo';
import { prospectSignUp } from './prospectSignUp';
import { purchase } from './purchase';
import { rangePicker } from './rangePicker';
import { recurringServiceStrings } from './recurringServiceStrings';
import { referAFriend } from './referAFriend';
import { reminders } from './reminders';
import { removeFilter } from './removeFilter';
import { resetPasswordScreen } from './resetPasswordScreen';
import { selfRechargeStrings } from './selfRechargeStrings';
import { session } from './session';
import { sessionCredit } from './sessionCredit';
import { sessionTracking } from './sessionTracking';
import { summary } from './summary';
import { tabBarLabels } from './tabBarLabels';
import { tabbedBar } from './tabbedBar';
import { thingsToDo } from './thingsToDo';
import { timeline } from './timeline';
import { trackerStrings } from './trackerStrings';
import { trackingPreferencesNames } from './trackingPreferencesNames';
import { trainerNote } from './trainerNote';
import { trainingPlanStrings } from './trainingPlanStrings';
import { upgradingScreen } from './upgradingScreen';
import { upload } from './upload';
import { uploader } from './uploader';
import { videoCall } from './videoCall';
import { videoUpload } from './videoUpload';
import { videoWorkout } from './videoWorkout';
import { videoWorkoutNullScreen } from './videoWorkoutNullScreen';
import { waterTrackerStrings } from './waterTrackerStrings';
import { welcomeVideo } from './welcomeVideo';
import { withings } from './withings';
import { workout } from './workout';
import { workoutBuilder } from './workoutBuilder';
import { workoutControls } from './workoutControls';
import { workoutDef } from './workoutDef';
import { workoutInterval } from './workoutInterval';
import { workoutPreview } from './workoutPreview';
import { workoutWatch } from './workoutWatch';
import { xolShopStrings } from './xolShopStrings';
import { zendeskEmail } from './zendeskEmail';

/** Makes all texts read-only. Functions that build a text can still be called. */
type Table<T> = T extends (...args: never[]) => unknown ? T : { readonly [Key in keyof T]: Table<T[Key]> };

/**
 * The entries are functions, because plain values would read the imports while this object is
 * built. () => phase reads its import when it is called, so a bundler that loads modules on first
 * use can put off loading the section too. Table, above, tests for functions first: mapping over a
 * function type would lose its call signature, and titleOf('Sam') would no longer compile. Strings
 * pass through the mapping unchanged, and arrays become read-only. The never[] parameters let
 * functions with any parameter list match.
 */
const sections = lazily({
  // The key is the name that readers use, so renaming it breaks them even if the import keeps its
  // name.
  accomplishments: () => accomplishments,
  addMenu: () => addMenu,
  addons: () => addons,
  addToWalletButton: () => addToWalletButton,
  allNotesStrings: () => allNotesStrings,
  allPlansStrings: () => allPlansStrings,
  appleWatch: () => appleWatch,
  appointmentSelfBooking: () => appointmentSelfBooking,
  appointmentStrings: () => appointmentStrings,
  appointmentTexts: () => appointmentTexts,
  // Several texts here, such as errorCallExpired and refundTitle, are records with the keys
  // 'appointment' and 'class'. Keep both keys in each.
  appt: () => appt,
  appUpdateAlert: () => appUpdateAlert,
  attachment: () => attachment,
  autoFillWorkoutStat: () => autoFillWorkoutStat,
  bannerStrings: () => bannerStrings,
  bodyStats: () => bodyStats,
  buttons: () => buttons,
  calendar: () => calendar,
  calendarSync: () => calendarSync,
  camera: () => camera,
  cameraControls: () => cameraControls,
  cardio: () => cardio,
  cardioActivityTitleNames: () => cardioActivityTitleNames,
  cardioDetails: () => cardioDetails,
  cardioStats: () => cardioStats,
  checkInHistoryTexts: () => checkInHistoryTexts,
  classList: () => classList,
  classListReimagine: () => classListReimagine,
  classOfferingTexts: () => classOfferingTexts,
  classStatus: () => classStatus,
  clientActivation: () => clientActivation,
  clientDashboard: () => clientDashboard,
  clientFilter: () => clientFilter,
  // addMenu.addNewClient is looked up by 'Client' or 'Member'. The capital matters, as 'client'
  // would find nothing.
  clientList: () => clientList,
  clientPickerStrings: () => clientPickerStrings,
  codePush: () => codePush,
  connectApps: () => connectApps,
  connectedDeviceSync: () => connectedDeviceSync,
  consultation: () => consultation,
  convertProspect: () => convertProspect,
  customFormStrings: () => customFormStrings,
  customLinks: () => customLinks,
  datePicker: () => datePicker,
  // toggleItem takes the state that was wanted: true gives "Unable to check item", false gives
  // "Unable to uncheck item".
  dialogs: () => dialogs,
  digitalPasses: () => digitalPasses,
  enterprise: () => enterprise,
  exertion: () => exertion,
  externalLinks: () => externalLinks,
  feedbackBanner: () => feedbackBanner,
  findAClass: () => findAClass,
  findAClassReimagineTexts: () => findAClassReimagineTexts,
  findAClassTexts: () => findAClassTexts,
  findAClub: () => findAClub,
  fitbit: () => fitbit,
  fms: () => fms,
  garmin: () => garmin,
  genericErrorMessages: () => genericErrorMessages,
  // mealTrackingType and nutrition.tracking have the same three keys, one for each way to track
  // meals. A new way needs a text in both, and in trackingPreferencesNames as well.
  goals: () => goals,
  graphView: () => graphView,
  groupAddNewMembers: () => groupAddNewMembers,
  groupChallenges: () => groupChallenges,
  groups: () => groups,
  guide: () => guide,
  habit: () => habit,
  havingTroubleButton: () => havingTroubleButton,
  healthConnect: () => healthConnect,
  healthKit: () => healthKit,
  imagePicker: () => imagePicker,
  infoBlock: () => infoBlock,
  inputValidation: () => inputValidation,
  liveFeed: () => liveFeed,
  loginScreen: () => loginScreen,
  makePayment: () => makePayment,
  // Its videoType must differ from those of welcomeVideo and profileVideo, since the three tell
  // the videos in the upload queue apart.
  manageExercise: () => manageExercise,
  // Sections are found by name, so the order of the entries has no effect on readers.
  mainScreen: () => mainScreen,
  mealPlannerStrings: () => mealPlannerStrings,
  meals: () => meals,
  mealsDetail: () => mealsDetail,
  mealTrackerSettings: () => mealTrackerSettings,
  mealTrackerStrings: () => mealTrackerStrings,
  memberRole: () => memberRole,
  membership: () => membership,
  membershipPlanManagement: () => membershipPlanManagement,
  messenger: () => messenger,
  messengerReactionView: () => messengerReactionView,
  messengerTile: () => messengerTile,
  // The daily and weekly summaries have a label for 'Client' and one for 'Member'. For either
  // title, both labels must differ from each other and from growthResourcesAndUpdates, because the
  // app compares them.
  moreMenu: () => moreMenu,
  // buildDialogMessage takes the item type and a date that is already formatted. 'reminderPhoto'
  // and '01 MAY 2025' give "Progress photos already scheduled for 01 MAY 2025."
  moveItem: () => moveItem,
  msgrNewBtn: () => msgrNewBtn,
  navbar: () => navbar,
  notificationCenterStrings: () => notificationCenterStrings,
  notifications: () => notifications,
  nps: () => nps,
  notificationSettings: () => notificationSettings,
  // The key of an empty screen is often known only at run time. When you add one, add its key to
  // the list in strings.test.ts too, or a missing text goes unnoticed until the screen is shown.
  nullScreen: () => nullScreen,
  nutrition: () => nutrition,
  nutritionGoalMealPlanner: () => nutritionGoalMealPlanner,
  nutritionWorkflow: () => nutritionWorkflow,
  onboarding: () => onboarding,
  onDemandFilter: () => onDemandFilter,
  paymentInfo: () => paymentInfo,
  paymentInfoXOL: () => paymentInfoXOL,
  // The texts for a denied camera, microphone or calendar, and notificationText, are keyed by
  // 'ios' and 'android'. Each needs both, since the steps for the user can differ by platform.
  permission: () => permission,
  // Not every entry is a plain string: maxLoad depends on the kind of strength exercise,
  // maxLoadTimeWeight is a pair of labels with the weight first, and improvement is a function.
  // Code that picks a label by key must tell these apart.
  personalBests: () => personalBests,
  phase: () => phase,
  photos: () => photos,
  plansPage: () => plansPage,
  privacySettings: () => privacySettings,
  // compressing, processing, uploading and failed are looked up by key, so renaming one of them
  // also means changing the code that supplies the key.
  processingVideo: () => processingVideo,
  productOfferStrings: () => productOfferStrings,
  productShare: () => productShare,
  profile: () => profile,
  // titles and descriptions have two entries each, so keep them the same length if they are shown
  // in pairs. limits holds settings rather than texts: at most 60 seconds, in landscape.
  profileVideo: () => profileVideo,
  // Building this section reads a link from appConstants. That module must therefore not depend on
  // this section while it loads, or one of the two would be read before it is ready.
  prospectSignUp: () => prospectSignUp,
  purchase: () => purchase,
  rangePicker: () => rangePicker,
  recurringServiceStrings: () => recurringServiceStrings,
  // club and own share the banner and the note on rates, but own has no share label, so a caller
  // must know which of the two it holds before reading it.
  referAFriend: () => referAFriend,
  // heading(1) says "1 thing" and heading(3) says "3 things". hoursBefore treats 1 separately for
  // the same reason, and a full day has its own fixed text, dayBefore.
  reminders: () => reminders,
  removeFilter: () => removeFilter,
  resetPasswordScreen: () => resetPasswordScreen,
  selfRechargeStrings: () => selfRechargeStrings,
  session: () => session,
  sessionCredit: () => sessionCredit,
  sessionTracking: () => sessionTracking,
  // completed.subtitle is looked up by 'workout' or 'cardio'. The congratulations have functions
  // for both titles and subtitles, so they must be called with the result that was reached.
  summary: () => summary,
  tabBarLabels: () => tabBarLabels,
  tabbedBar: () => tabbedBar,
  thingsToDo: () => thingsToDo,
  timeline: () => timeline,
  trackerStrings: () => trackerStrings,
  // Has the three tracking keys found in goals, plus noTracking for users who don't track meals.
  trackingPreferencesNames: () => trackingPreferencesNames,
  trainerNote: () => trainerNote,
  trainingPlanStrings: () => trainingPlanStrings,
  upgradingScreen: () => upgradingScreen,
  upload: () => upload,
  uploader: () => uploader,
  // lobby is keyed by the state of the call, from connecting to ratingFeedback, and error.inPast
  // by 'appointment' or 'class'. A new lobby state needs a text here and its key in the test.
  videoCall: () => videoCall,
  videoUpload: () => videoUpload,
  videoWorkout: () => videoWorkout,
  videoWorkoutNullScreen: () => videoWorkoutNullScreen,
  waterTrackerStrings: () => waterTrackerStrings,
  // Its videoType is compared with those of the exercise and profile videos, so it must stay
  // unique among them.
  welcomeVideo: () => welcomeVideo,
  withings: () => withings,
  workout: () => workout,
  workoutBuilder: () => workoutBuilder,
  workoutControls: () => workoutControls,
  workoutDef: () => workoutDef,
  workoutInterval: () => workoutInterval,
  // exercisesCount uses the singular for 1 alone: 0 gives "0 Exercises" and 2 gives "2 Exercises".
  workoutPreview: () => workoutPreview,
  workoutWatch: () => workoutWatch,
  xolShopStrings: () => xolShopStrings,
  zendeskEmail: () => zendeskEmail,
});

/** All texts of the app, by section and key. */
export const strings: Table<typeof sections> = sections;
