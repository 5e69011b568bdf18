import { accomplishments } from './accomplishments';
import { addMenu } from './addMenu';
import { addons } from './addons';
import { addToWalletButton } from './addToWalletButton';
import { allNotesStrings } from './allNotesStrings';
import { allPlansStrings } from './allPlansStrings';
import { appleWatch } from './appleWatch';
import { appointmentSelfBooking } from './appointmentSelfBooking';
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
import { classList } from './classList';
import { classListReimagine } from './classListReimagine';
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
import { externalLinks } from './externalLinks';
import { feedbackBanner } from './feedbackBanner';
import { findAClass } from './findAClass';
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
import { healthKit } from './healthKit';
import { imagePicker } from './imagePicker';
import { infoBlock } from './infoBlock';
import { inputValidation } from './inputValidation';
import { liveFeed } from './liveFeed';
import { loginScreen } from './loginScreen';
import { mainScreen } from './mainScreen';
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
import { missingScreen } from './missingScreen';
import { moreMenu } from './moreMenu';
import { moveItem } from './moveItem';
import { msgrNewBtn } from './msgrNewBtn';
import { navbar } from './navbar';
import { notificationCenterStrings } from './notificationCenterStrings';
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
import { phase } from './phase';
import { photos } from './photos';
import { plansPage } from './plansPage';
import { processingVideo } from './processingVideo';
import { productShare } from './productShare';
import { profile } from './profile';
import { profileVideo } from './profileVideo';
import { prospectSignUp } from './prospectSignUp';
import { purchase } from './purchase';
import { rangePicker } from './rangePicker';
import { reminders } from './reminders';
import { removeFilter } from './removeFilter';
import { resetPasswordScreen } from './resetPasswordScreen';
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
import { zendeskEmail } from './zendeskEmail';

/** Keeps the readers from writing to the table. The entries that build a text stay callable. */
type Table<T> = T extends (...args: never[]) => unknown ? T : { readonly [Key in keyof T]: Table<T[Key]> };

const sections = {
  accomplishments,
  addMenu,
  addons,
  addToWalletButton,
  allNotesStrings,
  allPlansStrings,
  appleWatch,
  appointmentSelfBooking,
  appt,
  appUpdateAlert,
  attachment,
  autoFillWorkoutStat,
  bannerStrings,
  bodyStats,
  buttons,
  calendar,
  calendarSync,
  camera,
  cameraControls,
  cardio,
  cardioActivityTitleNames,
  cardioDetails,
  classList,
  classListReimagine,
  classStatus,
  clientActivation,
  clientDashboard,
  clientFilter,
  clientList,
  clientPickerStrings,
  codePush,
  connectApps,
  connectedDeviceSync,
  consultation,
  convertProspect,
  customFormStrings,
  customLinks,
  datePicker,
  dialogs,
  digitalPasses,
  enterprise,
  externalLinks,
  feedbackBanner,
  findAClass,
  findAClub,
  fitbit,
  fms,
  garmin,
  genericErrorMessages,
  goals,
  graphView,
  groupAddNewMembers,
  groupChallenges,
  groups,
  guide,
  habit,
  havingTroubleButton,
  healthKit,
  imagePicker,
  infoBlock,
  inputValidation,
  liveFeed,
  loginScreen,
  manageExercise,
  mainScreen,
  mealPlannerStrings,
  meals,
  mealsDetail,
  mealTrackerSettings,
  mealTrackerStrings,
  memberRole,
  membership,
  membershipPlanManagement,
  messenger,
  messengerReactionView,
  messengerTile,
  missingScreen,
  moreMenu,
  moveItem,
  msgrNewBtn,
  navbar,
  notificationCenterStrings,
  nps,
  nullScreen,
  nutrition,
  nutritionGoalMealPlanner,
  nutritionWorkflow,
  onboarding,
  onDemandFilter,
  paymentInfo,
  paymentInfoXOL,
  permission,
  phase,
  photos,
  plansPage,
  processingVideo,
  productShare,
  profile,
  profileVideo,
  prospectSignUp,
  purchase,
  rangePicker,
  reminders,
  removeFilter,
  resetPasswordScreen,
  session,
  sessionCredit,
  sessionTracking,
  summary,
  tabBarLabels,
  tabbedBar,
  thingsToDo,
  timeline,
  trackerStrings,
  trackingPreferencesNames,
  trainerNote,
  trainingPlanStrings,
  upgradingScreen,
  upload,
  uploader,
  videoCall,
  videoUpload,
  videoWorkout,
  videoWorkoutNullScreen,
  waterTrackerStrings,
  welcomeVideo,
  withings,
  workout,
  workoutBuilder,
  workoutControls,
  workoutDef,
  workoutInterval,
  workoutPreview,
  workoutWatch,
  zendeskEmail,
};

/** Every text that the app shows, by section and key. */
export const strings: Table<typeof sections> = sections;
