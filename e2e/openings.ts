/*
 * Builds one valid set of params for each screen that can't open without them, so that a caller
 * can open these screens one by one. Two mapped types derive the list of screens from the route
 * types, and the returned object must match that list exactly. The values come from the first
 * records of the sandbox's business and from the given client's plan, so ids refer to records that
 * exist there; the rest are fixed sample values. All records are looked up before the object is
 * returned, so one missing kind of record stops the whole call, not just one screen.
 */
import type { RouteName } from '@/common/navigation/routeNames';
import type { RouteParams } from '@/common/navigation/types';
import type { CalendarItemType } from '@/feature/schedule/calendar/types';
import type { Business } from '../sandbox/business';
import { planOf } from '../sandbox/seed/calendar';

/** The screens that can't open without params. */
type Needing = {
  /**
   * Keeps a name only if its params have a required key. With `{ title: string }`, the partial
   * type also allows `{}`, which doesn't fit the original, so the name stays. With `{ title?:
   * string }`, both types are the same and the result is `never`. The index at the end turns the
   * map into a union, in which `never` disappears.
   */
  [Name in RouteName]: Partial<RouteParams<Name>> extends RouteParams<Name> ? never : Name;
}[RouteName];
/**
 * The check works in both directions: a name that no longer needs params is also an error, because
 * the object below may have no extra keys.
 */
type Openings = { [Name in Needing]: RouteParams<Name> };

/** Returns the params for these screens, for one client. The compiler reports an error if a new screen is missing. */
export const openingsFor = (business: Business, client: number): Openings => {
  // The first ten characters of the ISO text are the day as YYYY-MM-DD. It is the day in UTC,
  // which can differ from the local one around midnight.
  const date = new Date().toISOString().slice(0, 10);
  const email = 'guest@example.com';
  const title = 'Title';
  const uri = 'https://www.northside.example.com/page';
  // Finds a planned item of one kind for the screens that show a single day's record.
  const planned = (type: CalendarItemType) => {
    // Takes the last match in the order of the plan and leaves out future days. Dates in the form
    // YYYY-MM-DD can be compared as text.
    const item = planOf(business, client).findLast((one) => one.type === type && one.date <= date);
    // Failing here names the missing kind. Otherwise, a screen would be opened with an undefined
    // id.
    if (!item) throw new Error(`The demo client has nothing of the kind ${type}`);
    // The id becomes text here. The screens for interval, regular and video workouts turn it back
    // into a number below.
    return { id: `${item.id}`, date: item.date };
  };
  const [appointment] = business.appointments;
  // A client without an entry gives an undefined goal, and reading its id below then throws. So
  // the client needs at least one goal.
  const [goal] = business.goals[client] ?? [];
  const [group] = business.userGroups;
  const [challenge] = business.challenges;
  const [food] = business.foods;
  const [template] = business.mealTemplates;
  const [member] = business.membershipPlans;
  const [service] = business.clubServices;
  const [recurringPlan] = business.recurringPlans;
  const [clubClass] = business.classes;
  // The double brackets take the first entry and then the first part of it. For a map, that is the
  // key. The same holds for the workout and the thread below.
  const [[exercise]] = business.exercises;
  const [[workout]] = business.workoutDefs;
  const [[thread]] = business.threads;

  const inGroup = { groupID: group.id };
  // The spelling of the key differs between screens: this one is `threadId`, but the files screen
  // and the side panels take `threadID`. So those write the key out themselves.
  const inThread = { threadId: thread };
  const ofChallenge = { challenge: challenge.challengeID };
  // Six screens get this same object, not copies of it. A change to it through one entry would
  // show in the others.
  const ofPlan = { planId: member.planId };
  const ofRecurringPlan = { recurringServicePlanId: recurringPlan.id };
  const recurringService = { recurringServiceId: 'RS8101' };
  const ofClass = { eventID: clubClass.externalID, externalApplicationID: clubClass.externalApplicationID };
  const habit = { type: 'custom', id: 1, name: 'Make your bed', userID: client };
  const meal = { mealGuid: 'none', date };
  // `as const` keeps the type of the meal as the literal 'lunch'. Without it, the type would widen
  // to any string.
  const recipe = { id: template.mealTemplateId, mealType: 'lunch' as const, dates: [date] };
  // The comments thread below attaches to this same id, so it belongs to the workout that the
  // cardio screens open.
  const cardio = { id: planned('cardio').id, title: 'Running' };
  const method = { accountInfoId: 1 };
  const share = { mentionsAvailable: true };
  const setting = { type: 'appointment', title } as const;
  // Describes one kind of session. The recharge screens and their checkouts both spread it, so
  // they stay about the same session.
  const wanted = { externalApplicationID: 'HC-771', externalEventTypeID: 'PT60', externalTrainerID: '1', levelID: '2' };
  const recharge = { ...wanted, headerTitle: 'Appointment', serviceName: title } as const;
  const checkout = {
    ...wanted,
    eventType: 'Appointment',
    name: title,
    price: 60,
    sessionQuantity: 1,
    paymentType: 'CCD',
    saleItemID: service.id,
  } as const;

  // The entries are in alphabetical order, ignoring case. Calls of `planned` run while the object
  // is built, so the client's plan needs an item up to today for each kind used here, from body
  // stats to video workouts.
  return {
    AddGoal: { title },
    AddHealthData: { type: 'sleep' },
    AddPortionGuides: { habit: { type: 'followPortionGuide' } },
    AddXOLPaymentMethod: { webview: uri },
    AllGoals: { title },
    AppointmentBookedPopup: {
      title,
      name: title,
      startTime: '10:00',
      endTime: '11:00',
      bookedDate: date,
      duration: '60',
      location: 'East Pier',
    },
    AppointmentScreenClient: { id: appointment.id },
    AppointmentSelfBookSlots: { appointmentId: Number(business.appointmentTypes[0].appointmentTypeID) },
    AppointmentShare: share,
    AssignToScreen: { clientId: client },
    AttachmentPhotoDialog: { id: client, uri },
    AvailableClassDetails: ofClass,
    AvailableClassDetailsReimagine: ofClass,
    BodyStats: planned('bodyStat'),
    BodyStatsInfo: planned('bodyStat'),
    CancelRecurringServiceScreen: recurringService,
    Cardio: cardio,
    CardioInputsData: cardio,
    CardioTimerTracker: cardio,
    ChallengeAddParticipants: ofChallenge,
    ChallengeAddParticipantsByTag: ofChallenge,
    ChallengeAddTrainer: ofChallenge,
    ChallengeDetails: ofChallenge,
    ChallengeParticipantList: ofChallenge,
    ChangeClientRole: { clientId: client },
    CheckoutMembershipPlanScreen: ofPlan,
    CheckoutMembershipPlanScreenReimagine: ofPlan,
    ClassOfferingDetailScreen: { id: appointment.id },
    ClientRecipes: { openedFromRecipeTab: false },
    CommentsThread: { type: 'cardio', attachTo: cardio.id },
    ContactList: { title },
    ConvertProspectCheckoutScreen: ofPlan,
    ConvertProspectCheckoutScreenReimagine: ofPlan,
    CustomFood: { workflowType: 'add' },
    CustomForm: planned('customForm'),
    DailyCustomForm: { ...planned('customForm'), title },
    DemographicForm: ofPlan,
    DemographicFormReimagine: ofPlan,
    DetailRecurringScreen: recurringService,
    DiscoverRecipe: { ...recipe, origin: 'tabDiscover' },
    editPlan: { planMode: 'Add' },
    EditProgramStartDate: inGroup,
    ExerciseDetails: { id: exercise, clientID: client },
    ExerciseEdit: { id: exercise },
    ExerciseVideo: { uri },
    FavoriteMealNameModal: { mealTemplateId: template.mealTemplateId },
    FilesScreen: { threadID: thread },
    FitnessGoal: { id: goal.id },
    FMS: planned('fms'),
    FMSEdit: planned('fms'),
    GiftSessionCredits: { sendOffer: { from: 'calendar' } },
    Graphs: { graph: { type: 'bmi' }, duration: 3, clientID: client },
    GroupAddNewMembers: { ...inThread, threadName: title },
    GroupSettings: { ...inGroup, isAdmin: true },
    GroupThreadV4: { ...inThread, groupId: group.id },
    GroupViewMembers: inGroup,
    ImageCropper: { id: client, uri },
    ImportMasterProgram: { title, planID: 702 },
    ImportMasterWorkout: { title, planID: 702 },
    ImportWodScreen: inThread,
    InAppBannerWebView: { uri },
    MealDetails: { mealData: {} },
    MealFilter: { type: 'discover' },
    MealFoodDetails: { foodId: food.foodId, screenType: 'mealTracking' },
    MealFullDetails: { mealData: {} },
    MealItemEditDescription: { id: 'none', date },
    MealPlannerRecipe: { id: template.mealTemplateId },
    MealsListFoodDetails: { ...meal, nutritionId: 1, foodId: food.foodId },
    MealsPhotos: meal,
    MealsScreen: { date },
    MealSwapRecipe: { id: template.mealTemplateId },
    MealTabs: { viewedDate: date },
    MessengerSidePanelClient: { ...inGroup, threadID: thread },
    MessengerSidePanelTrainer: { ...inGroup, threadID: thread },
    MessengerThreadV4: inThread,
    NutritionGraph: { startDate: date, endDate: date },
    OnDemandFilter: { planID: 1 },
    PackagesCheckoutScreen: { saleItemId: service.id },
    PackagesCheckoutScreenReimagine: { saleItemId: service.id },
    PartnerAppConflictModal: { type: 'trackMeals' },
    PaymentHistoryInfoXOL: { payment: { date, paid: 60 } },
    PaymentMethodInfoXOL: method,
    PaymentMethodPicker: { screenType: 0 },
    PhotoDialog: { ...planned('photo'), type: 'photo', userID: client },
    PreviewHabit: planned('habit'),
    Profile: { id: client },
    ProgressCalendar: { ...habit, date },
    ProspectEmailConfirmation: { email },
    ProspectUserSetup: { externalApplicationID: 'HC-771', email },
    ProspectUserSetupReImagine: { externalApplicationID: 'HC-771', email, locationID: 1 },
    QuillmoorHabit: { habitType: 'eatSlowly' },
    RecentRecipe: { ...recipe, mealGuid: 'none', fromDate: date },
    RecurringCheckoutScreen: ofRecurringPlan,
    RecurringCheckoutScreenReimagine: ofRecurringPlan,
    RenameGroup: { id: group.id, name: group.name },
    RPE: { attachTo: 1, data: { commentType: 'dailyWorkout', data: { dailyWorkouts: [] }, status: 'tracked' } },
    SavedMealsEditDescription: { id: template.mealTemplateId },
    SavedMealsFoodDetails: { mealId: template.mealTemplateId, foodId: food.foodId },
    SelectSlotScreen: { externalAppointmentTypeID: 'PT60', eventLevelID: '2' },
    SelfFreezeConfirmationScreen: { duration: '1', reason: { id: '1', name: title } },
    SelfFreezeConfirmationScreenReimagine: { duration: '1', name: title },
    SelfRechargeCheckout: checkout,
    SelfRechargeCheckoutReimagine: checkout,
    SelfRechargeScreen: recharge,
    SelfRechargeScreenReimagine: recharge,
    SendOffer: { from: 'calendar' },
    ServicePackagesCheckoutScreen: { saleItemID: service.id },
    Settings: setting,
    SettingsReimagine: setting,
    SubscribeAsScreen: inGroup,
    SubscribeToProgram: inGroup,
    TakePhoto: { userID: client, date },
    TermsAndConditionsScreen: { htmlContent: '<p>Terms</p>', uri: '' },
    TrainerNoteFilter: { id: client },
    TrainerNotes: { id: client },
    UpdateXOLPaymentMethod: method,
    UserTags: { id: client },
    VideoCall: { appointmentID: appointment.id },
    WaterIntake: { date },
    WaterIntakeHistory: { date },
    WebViewAuth: { uri, urls: [], title, connectedType: 'notification' },
    WorkoutDef: {
      workoutId: workout,
      dailyOrDef: 'workoutDef',
      mode: 'NORMAL',
      from: 'FROM_PLUS_MENU',
      userProgramID: null,
      messageID: null,
      qlUsageInfo: null,
    },
    WorkoutInterval: { id: Number(planned('workoutInterval').id) },
    WorkoutTracker: { workoutId: Number(planned('workoutRegular').id) },
    WorkoutVideo: { id: Number(planned('workoutVideo').id) },
    XolAppointmentShare: share,
  };
};
