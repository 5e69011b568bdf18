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
import { RequestService } from '@/core/server/RequestService';
import { microserviceRequestService, requestService } from '@/core/server/requestServices';
import { SharedGroupPrefs } from '@/core/sharedGroupPrefs/sharedGroupPrefs';
import { Ws } from '@/core/socket/socket';
import type { Services } from '@/core/store/state';
import { QlUsage } from '@/core/usage/qlUsage';
import { QlUsageService } from '@/core/usage/service';
import { GroupChallengeService } from '@/feature/community/challenges/service';
import { CommentsService } from '@/feature/community/comments/service';
import { UserGroupService } from '@/feature/community/groups/service';
import { AutoMessageService } from '@/feature/community/messenger/autoMessage/service';
import { MessengerService } from '@/feature/community/messenger/service';
import { TimelineService } from '@/feature/community/timeline/service';
import { CustomLinksService } from '@/feature/home/customLinks/service';
import { SystemSupportService } from '@/feature/home/support/service';
import { XolInAppBannerService } from '@/feature/notifications/inAppBanner/service';
import * as NotificationCenterModule from '@/feature/notifications/notificationCenter/notificationCenter';
import { NotificationCenterService } from '@/feature/notifications/notificationCenter/service';
import { RemoteConfigService } from '@/feature/notifications/outageBanner/service';
import { PushNotifications } from '@/feature/notifications/pushes/pushNotifications';
import { DeviceService } from '@/feature/notifications/pushes/service';
import { DailyNutritionService } from '@/feature/nutrition/dailyNutrition/service';
import { FavoriteMealsService } from '@/feature/nutrition/mealPlanner/favoriteMealsService';
import { GroceryListService } from '@/feature/nutrition/mealPlanner/groceryListService';
import { MealPlan } from '@/feature/nutrition/mealPlanner/pdfInfo';
import { MealPlanService } from '@/feature/nutrition/mealPlanner/service';
import { WaterTrackerService } from '@/feature/nutrition/waterTracker/service';
import { AttachmentService } from '@/feature/people/attachments/service';
import * as ClientFilter from '@/feature/people/clients/selectors/clientList';
import { TrainerService } from '@/feature/people/clients/service';
import { CustomFormService } from '@/feature/people/customForm/service';
import { TrainerNoteService } from '@/feature/people/trainerNotes/service';
import { UserTagService } from '@/feature/people/userTags/service';
import { AccomplishmentsService } from '@/feature/progress/accomplishments/service';
import { BodyStatsService } from '@/feature/progress/bodyStats/service';
import { FmsService } from '@/feature/progress/fms/service';
import { GoalService } from '@/feature/progress/goals/service';
import { GraphsService } from '@/feature/progress/graphs/service';
import { HabitsService } from '@/feature/progress/habits/service';
import {
  FitbitService,
  GarminService,
  MfpService,
  WithingsService,
} from '@/feature/progress/healthSync/partnerServices';
import { HealthDataService } from '@/feature/progress/healthSync/service';
import { PhotoService } from '@/feature/progress/photos/service';
import { ConvertProspectService } from '@/feature/purchases/convertProspect/service';
import { MakePaymentService } from '@/feature/purchases/makePayment/service';
import * as Membership from '@/feature/purchases/membership/membership';
import { MembershipService } from '@/feature/purchases/membership/service';
import * as Payment from '@/feature/purchases/paymentInfo/payment';
import { PaymentInfoService } from '@/feature/purchases/paymentInfo/service';
import { XolCancelRecurringService } from '@/feature/purchases/recurringServices/service';
import { SelfRechargeService } from '@/feature/purchases/selfRecharge/service';
import { SessionTrackingService } from '@/feature/purchases/sessionCredits/service';
import { XolShopService } from '@/feature/purchases/shop/service';
import { StoreService } from '@/feature/purchases/storeProducts/service';
import { AvailabilityService } from '@/feature/schedule/appointments/availabilityService';
import { PersonalCalendarService } from '@/feature/schedule/appointments/personalCalendarService';
import { AppointmentsService } from '@/feature/schedule/appointments/service';
import { Calendar } from '@/feature/schedule/calendar/calendar';
import { CalendarService } from '@/feature/schedule/calendar/service';
import { CheckInHistoryService } from '@/feature/schedule/checkInHistory/service';
import { ClassFiltersService, FindAClassService } from '@/feature/schedule/classes/service';
import { ClassOfferingService } from '@/feature/schedule/classOffering/service';
import { ClubService } from '@/feature/schedule/club/service';
import { Reminder } from '@/feature/schedule/reminders/reminder';
import { ReminderService } from '@/feature/schedule/reminders/service';
import { Enterprise } from '@/feature/signIn/login/enterprise';
import { LoginService } from '@/feature/signIn/login/service/loginService';
import { OAuth2Service } from '@/feature/signIn/login/service/oAuth2Service';
import { SignOuts } from '@/feature/signIn/login/service/signOuts';
import { ProspectSignUpService } from '@/feature/signIn/prospectSignUp/service';
import { CardioService } from '@/feature/training/cardio/service';
import { ExerciseService } from '@/feature/training/exerciseLibrary/service';
import { RPE } from '@/feature/training/exertion/rpe';
import { MasterProgramService } from '@/feature/training/programs/library/service';
import { TrainingPlanService } from '@/feature/training/programs/phases/service';
import { ProgramService } from '@/feature/training/programs/service';
import { WorkoutDefService } from '@/feature/training/workoutDef/service';
import { DailyWorkoutService } from '@/feature/training/workoutTracker/service';
import { Billing } from '@/feature/training/workoutVideo/billing';
import { BillingService } from '@/feature/training/workoutVideo/service';
import { HealthKitManager } from '@/platform/health/healthKit';
import { WidgetsModule } from '@/platform/widgets/widgets';
import { uploadActions } from '@/root/uploadActions';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';
import { ImageCache } from '@/ui/images/ImageCache';

/** The third argument of every epic: the features' services, and functions that epics share. */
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
  convertProspectService: () => new ConvertProspectService(requestService),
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
  checkInHistoryService: () => new CheckInHistoryService(requestService),
  classFilterService: () => new ClassFiltersService(requestService),
  classOfferingService: () => new ClassOfferingService(requestService),
  clubService: () => new ClubService(requestService),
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
  makePaymentService: () => new MakePaymentService(requestService),
  masterProgramService: () => new MasterProgramService(requestService),
  MealPlan: () => MealPlan,
  waterTrackerService: () => new WaterTrackerService(requestService),
  groceryListService: () => new GroceryListService(requestService),
  mealPlanService: () => new MealPlanService(requestService),
  Membership: () => Membership,
  membershipService: () => new MembershipService(requestService),
  commentService: () => new CommentsService(requestService),
  messengerService: () => new MessengerService(requestService),
  NavigationService: () => NavigationService,
  networkQueueHandler: () => handleNetworkResult,
  NotificationCenterModule: () => NotificationCenterModule,
  NotificationCenterService: () => new NotificationCenterService(requestService),
  oAuth2Service: () => new OAuth2Service(requestService),
  Payment: () => Payment,
  paymentInfoService: () => new PaymentInfoService(requestService),
  PEKSplashModule: () => createBrandingImageCache(ImageCache),
  PerformanceMetrics: () => PerformanceMetrics,
  personalCalendarService: () => new PersonalCalendarService(microserviceRequestService),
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
  selfRechargeService: () => new SelfRechargeService(requestService),
  SessionTrackingService: () => new SessionTrackingService(requestService),
  Shared: () => ({ util: { datetime } }),
  SharedGroupPrefs: () => SharedGroupPrefs,
  signOuts: () => new SignOuts(new UserService(new RequestService(requestService.host)), requestService.allSent),
  Sync: () => Sync,
  SystemSupportService: () => new SystemSupportService(requestService),
  storeService: () => new StoreService(requestService),
  timelineService: () => new TimelineService(requestService),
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
  WhiteLabel: () => WhiteLabel,
  WidgetsModule: () => WidgetsModule,
  Ws: () => Ws,
  workoutDefService: () => new WorkoutDefService(requestService),
  xolCancelRecurringService: () => new XolCancelRecurringService(requestService),
  xolShopService: () => new XolShopService(requestService),
  xolInAppBannerService: () => new XolInAppBannerService(requestService),
  dailyNutritionService: () => new DailyNutritionService(requestService),
  HealthKitManager: () => HealthKitManager,
  withingsService: () => new WithingsService(requestService),
  fitbitService: () => new FitbitService(requestService),
  garminService: () => new GarminService(requestService),
  mfpService: () => new MfpService(requestService),
  healthDataService: () => new HealthDataService(requestService),
});
