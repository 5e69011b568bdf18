import * as datetime from '@/common/dates/dateHelpers';
import { getTimeStamp } from '@/common/dates/timeHelpers';
import { AppStoreService } from '@/common/extensions/service';
import { FeatureFlagService } from '@/common/featureFlags/service';
import * as Group from '@/common/group/selectors';
import { GroupService } from '@/common/group/service';
import { LocationService } from '@/common/locations/service';
import * as NavigationService from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { UserProgram } from '@/common/programs/userProgram';
import { getFontScaleValue } from '@/common/theme/typography';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { VideoRecording } from '@/common/video/videoRecording';
import { AppleWatch } from '@/common/watch/appleWatch';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { createBrandingImageCache } from '@/common/whiteLabel/brandingImageCache';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import * as Cardio from '@/common/workouts/cardioDistances';
import * as BestStats from '@/common/workouts/personalBests';
import { appStateHelper } from '@/core/appState/appStateHelper';
import { FileService } from '@/core/files/fileService';
import { FileViewer } from '@/core/files/fileViewer';
import { UploadVideoService } from '@/core/files/videoUploadService';
import { lazily } from '@/core/lazily/lazily';
import { UriParser } from '@/core/links/uriParser';
import * as PerformanceMetrics from '@/core/performanceMetrics/performanceMetrics';
import { handleNetworkResult } from '@/core/queues/networkQueueHandler';
import * as Sync from '@/core/queues/sync';
import { FetchStatus } from '@/core/requests/fetchStatus';
import { requestService } from '@/core/server/requestServices';
import { SharedGroupPrefs } from '@/core/sharedGroupPrefs/sharedGroupPrefs';
import { Ws } from '@/core/socket/socket';
import type { Services } from '@/core/store/state';
import { QlUsage } from '@/core/usage/qlUsage';
import { QlUsageService } from '@/core/usage/service';
import { AccomplishmentsService } from '@/feature/accomplishments/service';
import { AppointmentsService, AvailabilityService } from '@/feature/appointments/service';
import { AttachmentService } from '@/feature/attachments/service';
import { BodyStatsService } from '@/feature/bodyStats/service';
import { Calendar } from '@/feature/calendar/calendar';
import { CalendarService } from '@/feature/calendar/service';
import { CardioService } from '@/feature/cardio/service';
import { FindAClassService } from '@/feature/classes/service';
import * as ClientFilter from '@/feature/clients/selectors/clientList';
import { TrainerService } from '@/feature/clients/service';
import { CustomFormService } from '@/feature/customForm/service';
import { CustomLinksService } from '@/feature/customLinks/service';
import { RPE } from '@/feature/exertion/rpe';
import { FmsService } from '@/feature/fms/service';
import { GoalService } from '@/feature/goals/service';
import { GraphsService } from '@/feature/graphs/service';
import { GroupChallengeService } from '@/feature/groupChallenges/service';
import { HabitsService } from '@/feature/habits/service';
import { HealthDataService } from '@/feature/healthSync/service';
import { XolInAppBannerService } from '@/feature/inAppBanner/service';
import { Enterprise } from '@/feature/login/enterprise';
import { LoginService } from '@/feature/login/service/loginService';
import { OAuth2Service } from '@/feature/login/service/oAuth2Service';
import { ExerciseService } from '@/feature/manageExercise/service';
import { FavoriteMealsService } from '@/feature/mealPlanner/favoriteMealsService';
import { GroceryListService } from '@/feature/mealPlanner/groceryListService';
import { MealPlan } from '@/feature/mealPlanner/pdfInfo';
import { MealPlanService } from '@/feature/mealPlanner/service';
import { AutoMessageService } from '@/feature/messenger/autoMessage/service';
import { MessengerService } from '@/feature/messenger/service';
import * as NotificationCenterModule from '@/feature/notificationCenter/notificationCenter';
import { NotificationCenterService } from '@/feature/notificationCenter/service';
import { PushNotifications } from '@/feature/notifications/pushNotifications';
import { DeviceService } from '@/feature/notifications/service';
import { DailyNutritionService } from '@/feature/nutrition/service';
import { RemoteConfigService } from '@/feature/outageBanner/service';
import { PaymentInfoService } from '@/feature/paymentInfo/service';
import { PhotoService } from '@/feature/photos/service';
import { TrainingPlanService } from '@/feature/planWorkouts/service';
import { MasterProgramService } from '@/feature/programLibrary/service';
import { ProspectSignUpService } from '@/feature/prospectSignUp/service';
import { Reminder } from '@/feature/reminders/reminder';
import { ReminderService } from '@/feature/reminders/service';
import { TrainerNoteService } from '@/feature/trainerNotes/service';
import { UserGroupService } from '@/feature/usergroups/service';
import { ProgramService } from '@/feature/userPrograms/service';
import { UserTagService } from '@/feature/userTags/service';
import { WaterTrackerService } from '@/feature/waterTracker/service';
import { WorkoutDefService } from '@/feature/workoutDef/service';
import { DailyWorkoutService } from '@/feature/workoutTracker/service';
import { Billing } from '@/feature/workoutVideo/billing';
import { BillingService } from '@/feature/workoutVideo/service';
import { uploadActions } from '@/root/uploadActions';
import { infoBlock } from '@/ui/appoverlay/infoBlock';
import { ImageCache } from '@/ui/image/ImageCache';

/** What every epic is handed: the feature services, and the sets of functions that epics share. */
export const services: Omit<Services, 'persistor'> = lazily({
  AppleWatch: () => AppleWatch,
  AppleWatchModule: () => AppleWatchModule,
  RPE: () => RPE,
  Billing: () => Billing,
  billingService: () => new BillingService(requestService),
  Cardio: () => Cardio,
  accomplishmentsService: () => new AccomplishmentsService(requestService),
  appointmentsService: () => new AppointmentsService(requestService),
  AppState: () => appStateHelper,
  attachmentService: () => new AttachmentService(requestService),
  autoMessageService: () => new AutoMessageService(requestService),
  AvailabilityService: () => new AvailabilityService(requestService),
  BestStats: () => BestStats,
  bodyStatsService: () => new BodyStatsService(requestService),
  Calendar: () => Calendar,
  calendarService: () => new CalendarService(requestService),
  cardioService: () => new CardioService(requestService),
  ClientFilter: () => ClientFilter,
  customFormService: () => new CustomFormService(requestService),
  customLinksService: () => new CustomLinksService(requestService),
  dailyWorkoutService: () => new DailyWorkoutService(requestService),
  DateHelper: () => ({ getTimeStamp }),
  deviceService: () => new DeviceService(requestService),
  Enterprise: () => Enterprise,
  exerciseService: () => new ExerciseService(requestService),
  extensionService: () => new AppStoreService(requestService),
  favoriteMealsService: () => new FavoriteMealsService(requestService),
  FeatureFlagService: () => new FeatureFlagService(requestService),
  FetchStatus: () => FetchStatus,
  fileService: () => new FileService(requestService),
  FileViewer: () => FileViewer,
  findAClassService: () => new FindAClassService(requestService),
  fmsService: () => new FmsService(requestService),
  getFontScaleValue: () => getFontScaleValue,
  goalService: () => new GoalService(requestService),
  GraphsService: () => new GraphsService(requestService),
  Group: () => Group,
  groupChallengeService: () => new GroupChallengeService(requestService),
  groupService: () => new GroupService(requestService),
  habitsService: () => new HabitsService(requestService),
  ImageCache: () => ImageCache,
  InfoBlock: () => infoBlock,
  locationService: () => new LocationService(requestService),
  loginService: () => new LoginService(requestService),
  masterProgramService: () => new MasterProgramService(requestService),
  MealPlan: () => MealPlan,
  waterTrackerService: () => new WaterTrackerService(requestService),
  groceryListService: () => new GroceryListService(requestService),
  mealPlanService: () => new MealPlanService(requestService),
  messengerService: () => new MessengerService(requestService),
  NavigationService: () => NavigationService,
  networkQueueHandler: () => handleNetworkResult,
  NotificationCenterModule: () => NotificationCenterModule,
  NotificationCenterService: () => new NotificationCenterService(requestService),
  oAuth2Service: () => new OAuth2Service(requestService),
  paymentInfoService: () => new PaymentInfoService(requestService),
  PEKSplashModule: () => createBrandingImageCache(ImageCache),
  PerformanceMetrics: () => PerformanceMetrics,
  PhotoService: () => new PhotoService(requestService),
  programService: () => new ProgramService(requestService),
  prospectSignUpService: () => new ProspectSignUpService(requestService),
  PushNotifications: () => PushNotifications,
  QlUsage: () => QlUsage,
  QlUsageService: () => new QlUsageService(requestService),
  Reminder: () => Reminder,
  ReminderService: () => new ReminderService(requestService),
  RemoteConfigService: () => RemoteConfigService,
  RequestService: () => requestService,
  RouteNames: () => RouteNames,
  Shared: () => ({ util: { datetime } }),
  SharedGroupPrefs: () => SharedGroupPrefs,
  Sync: () => Sync,
  trainerNoteService: () => new TrainerNoteService(requestService),
  trainerService: () => new TrainerService(requestService),
  trainingPlanService: () => new TrainingPlanService(requestService),
  Units: () => Units,
  uploadActions: () => uploadActions,
  uploadVideoService: () => new UploadVideoService(requestService),
  UriParser: () => UriParser,
  User: () => User,
  UserProgram: () => UserProgram,
  userGroupService: () => new UserGroupService(requestService),
  userService: () => new UserService(requestService),
  userTagService: () => new UserTagService(requestService),
  VideoRecording: () => VideoRecording,
  WhiteLabel: () => WhiteLabel,
  Ws: () => Ws,
  workoutDefService: () => new WorkoutDefService(requestService),
  xolInAppBannerService: () => new XolInAppBannerService(requestService),
  dailyNutritionService: () => new DailyNutritionService(requestService),
  healthDataService: () => new HealthDataService(requestService),
});
