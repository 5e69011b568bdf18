/*
 * Provides users, their businesses and complete signed-in states for tests. `staff` and `client`
 * combine a business, a profile and settings into a `Person`; `stateOf` spreads such a person over
 * the slices of the store, and `inSessionOf` adds a client to a trainer's state. Businesses,
 * profiles and settings are module constants that the states refer to directly, so tests must
 * replace them and not modify them.
 */
import { extensionsReducer } from '@/common/extensions/reducer';
import {
  AppointmentSource,
  ClientTitle,
  FeaturePresets,
  type GroupSettings,
  type GroupSettingsState,
} from '@/common/group/types';
import { initialState as nobody } from '@/common/user/reducer/user';
import {
  ClientRole,
  type SignIn,
  StaffRole,
  type UserProfile,
  type UserSettings,
  userTypes,
} from '@/common/user/types';
import { brandingReducer } from '@/common/whiteLabel/reducer';
import type { RootState } from '@/core/store/state';
import { OPEN_MODE } from '@/feature/people/clients/types/session';

/* Test data: one user of each role, as the server sends them, and their businesses. */

const on = { enabled: true };

/** A coaching business with the classic look. */
const studio: GroupSettings = {
  id: 10,
  groupName: 'Northside Studio',
  subdomain: 'northside',
  clientTitle: ClientTitle.Client,
  settings: {
    trainingPlanVisibleDay: 14,
    appointmentSource: AppointmentSource.quillmoor,
    selfBookingWindowMaxDays: 60,
    selfBookingWindowMinHours: 2,
  },
  permission: {
    adminEditCustomExercisesEnabled: true,
    managerEditCustomExercisesEnabled: true,
    sharedEditCustomExercisesEnabled: false,
    trainerEditCustomExercisesEnabled: true,
    adminGiftSessionCreditEnabled: true,
    managerGiftSessionCreditEnabled: true,
    sharedGiftSessionCreditEnabled: false,
    trainerGiftSessionCreditEnabled: true,
    allowManageAppointmentSource: true,
    allowClientSelfBooking: true,
    allowClientClassSelfBooking: true,
    allowClientDeleteScheduled: false,
    enableClientSupport: true,
    enableTrainerSupport: true,
    showSystemMeals: true,
    showSystemHabitsLibrary: true,
    showSystemHabitsPortionGuids: true,
    showSystemHabitsNutrition: true,
    showSystemHabitsActiveLiving: true,
    showSystemHabitsMindfulness: true,
    showSystemHabitsSleep: true,
    waterTrackerDisplayEnabled: true,
  },
  addons: {
    featurePreset: FeaturePresets.DefaultQuillmoor,
    earnFreeMonths: true,
    appointment: true,
    classBooking: { virtualEnabled: true, inPersonEnabled: true },
    fitness: on,
    basicMember: on,
    habits: on,
    mealPlanner: on,
    advancedNutritionCoaching: on,
    nutrition: { waterTrackerEnabled: true },
    voiceMessages: on,
    videoCoaching: on,
    healthKitActivitySync: on,
    healthConnectActivitySync: on,
  },
};

/** A club of the parent company. Its members have the redesigned look. */
const club: GroupSettings = {
  id: 20,
  groupName: 'Harbour Club',
  subdomain: 'harbour',
  clientTitle: ClientTitle.Member,
  socialMedia: {
    facebook: 'harbourclub',
    twitter: '',
    instagram: 'harbourclub',
    website: 'https://harbour.example.com',
  },
  settings: { appointmentSource: AppointmentSource.xol },
  permission: { allowManageAppointmentSource: true, allowClientSelfBooking: true, allowClientClassSelfBooking: true },
  addons: {
    featurePreset: FeaturePresets.XolConnect,
    appointment: true,
    fitness: on,
    healthKitActivitySync: on,
    healthConnectActivitySync: on,
    basicMember: on,
    clubApp: on,
    classFinder: on,
    classBooking: { virtualEnabled: true, inPersonEnabled: true },
    xol: {
      supportEmail: 'help@harbour.example.com',
      convertProspectEnabled: true,
      paymentEnabled: true,
      shopServicesEnabled: true,
      referralEnabled: true,
      referFriendEnabled: true,
      barcodeType: 'QRCode',
      addToWalletEnabled: true,
    },
  },
};

/** A club whose members only have a membership card in the app. */
const lightClub: GroupSettings = {
  id: 30,
  groupName: 'Corner Gym',
  subdomain: 'corner',
  clientTitle: ClientTitle.Member,
  settings: { appointmentSource: AppointmentSource.xol },
  addons: { featurePreset: FeaturePresets.XolLite, clubApp: on, xol: { paymentEnabled: true, barcodeType: 'UPC' } },
};

/**
 * The three differ in feature preset, add-ons and permissions, so a test picks a business by the
 * features it needs.
 */
export const businesses = { studio, club, lightClub };

/**
 * `id` is required here because the state stores profiles, user settings and group settings under
 * it.
 */
export type Person = { business: GroupSettings; profile: UserProfile & { id: number }; settings: UserSettings };

/**
 * Shared by all staff, with some emails on and others off, so that both cases occur.
 */
const trainerEmails = {
  newMessage: true,
  clientDailySummary: true,
  weeklyFollowup: false,
  news: false,
  paymentEvent: true,
  zapierEvents: false,
};
/**
 * Creates a person who works at the studio. `more` is spread last and can override the defaults or
 * add fields, such as `isFrontdesk` for a manager at the front desk.
 */
const staff = (id: number, name: string, role: StaffRole, more: Partial<UserProfile> = {}): Person => {
  // Expects exactly two words: a third would be dropped, and with one the last name would be
  // undefined.
  const [firstName, lastName] = name.split(' ');
  return {
    business: studio,
    profile: { id, type: 'trainer', firstName, lastName, role, status: 'active', locationID: 1, ...more },
    settings: { unitWeight: 'kg', unitDistance: 'km', unitBodystat: 'cm', email: trainerEmails },
  };
};

const clientEmails = { newMessage: true, reminders: true, trainerUpdates: false };
/**
 * Creates a client of the given business. Units differ from those of the staff (pounds, miles and
 * inches instead of kilograms, kilometers and centimeters), so a test can tell whose settings were
 * used.
 */
const client = (
  id: number,
  name: string,
  business: GroupSettings,
  role: ClientRole,
  more: Partial<UserProfile> = {},
) => {
  const [firstName, lastName] = name.split(' ');
  // `more` comes last, so `sex: 'male'` replaces the default. The type annotation keeps values
  // such as 'client' from widening to `string`, which would no longer fit `Person`.
  const profile: Person['profile'] = {
    id,
    type: 'client',
    firstName,
    lastName,
    role,
    status: 'active',
    sex: 'female',
    birthDate: '1990-04-12',
    ...more,
  };
  // The trainer's ID is needed in the profile and in the settings; taking it from `more` keeps
  // both equal. For `fullClient` it is 5, the ID of `trainer`, and for clients without a trainer
  // it is undefined.
  const settings: UserSettings = {
    unitWeight: 'lbs',
    unitDistance: 'miles',
    unitBodystat: 'inches',
    email: clientEmails,
    trainerID: more.trainerID,
  };
  return { business, profile, settings };
};

/**
 * IDs must be unique, since they are keys in the state: 1 to 7 are staff, 11 and 12 clients of the
 * studio, 21 and 22 of the club, and 31 of the light club. `satisfies` checks the entries but
 * keeps their names, which `PersonKey` relies on.
 */
export const people = {
  owner: staff(1, 'Olive Bennett', StaffRole.Owner),
  administrator: staff(2, 'Adam Kowalski', StaffRole.Admin),
  manager: staff(3, 'Maya Coleman', StaffRole.Manager),
  sharedTrainer: staff(4, 'Sam Whitaker', StaffRole.SharedTrainer),
  trainer: staff(5, 'Tara Brook', StaffRole.Trainer),
  frontDesk: staff(6, 'Finn Larsson', StaffRole.Manager, { isFrontdesk: true }),
  groupInstructor: staff(7, 'Gina Russo', StaffRole.GroupInstructor),
  fullClient: client(11, 'Clara Hill', studio, ClientRole.FullAccess, { trainerID: 5, trainerName: 'Tara Brook' }),
  basicClient: client(12, 'Ben Carter', studio, ClientRole.Basic, { locationID: 1, sex: 'male' }),
  clubClient: client(21, 'Mia Lindholm', club, ClientRole.FullAccess, { locationID: 2, barcode: '2100001' }),
  prospect: client(22, 'Paul Duarte', club, ClientRole.Basic, {
    locationID: 2,
    sex: 'male',
    barcode: '2200002',
    prospect: { daysRemaining: 5, visitsRemaining: 2 },
  }),
  lightAppClient: client(31, 'Lena Haas', lightClub, ClientRole.Basic, { locationID: 3, barcode: '3100003' }),
} satisfies Record<string, Person>;
/**
 * A union of the names above, so a misspelled person is a type error and not an undefined one at
 * run time.
 */
export type PersonKey = keyof typeof people;

export const accountTypeOf = ({ profile }: Person) => userTypes[profile.type === 'trainer' ? 'trainer' : 'client'];

/** The business's settings as the server sends them to this user. */
export const groupSettingsFor = ({ business, profile }: Person): GroupSettings => {
  // A group instructor has the profile type 'trainer' but gets neither of the two management
  // permissions.
  const isStaff = profile.type === 'trainer' && profile.role !== StaffRole.GroupInstructor;
  // Clients depend on the business: those of the studio and the club may manage appointments, and
  // `lightAppClient` may not, as that club has no `appointment` add-on. Comparing with `true`
  // gives `false` rather than undefined if the add-on is missing.
  const allowManageAppointment = isStaff || (profile.type === 'client' && business.addons?.appointment === true);
  // Copies the business, since other people share it. The computed permissions come after the
  // spread and win over stored ones; a business without permissions ends up with just these two.
  return { ...business, permission: { ...business.permission, allowManageClient: isStaff, allowManageAppointment } };
};

/** The state while this user is signed in, with the slices of `app/common`. Tests add or replace slices. */
export function stateOf(key: PersonKey, slices: Partial<RootState> = {}): RootState {
  const person: Person = people[key];
  const { business, profile, settings } = person;
  // The tokens contain the person's key, as in `access-trainer`, so a test can see for whom a
  // request was made. The fallbacks are there because the type allows a business without an ID or
  // name.
  const signIn: SignIn = {
    userid: profile.id,
    token: { token_type: 'Bearer', access_token: `access-${key}`, refresh_token: `refresh-${key}` },
    accounttype: accountTypeOf(person),
    groupID: business.id ?? 0,
    groupname: business.groupName ?? '',
    groupurl: `https://${business.subdomain}.example.com`,
  };
  // The key is the user's ID, not that of the business: the settings of the studio are found under
  // 11 for `fullClient`.
  const groupSettings: GroupSettingsState = { [profile.id]: groupSettingsFor(person) };
  // `signIn` is spread over the signed-out user, which supplies the remaining fields. The
  // extensions and branding come from their reducers, called without a state, so they follow the
  // real initial values. `readiness` describes an app that has finished starting.
  const common: Partial<RootState> = {
    user: { ...nobody, ...signIn },
    userSettings: { [profile.id]: settings },
    userProfile: { [profile.id]: profile },
    groupSettings,
    session: { inProgress: false },
    clientContext: {},
    location: {},
    featureFlags: { flags: {} },
    extensions: extensionsReducer(undefined, { type: '' }),
    brandingSettings: brandingReducer(undefined, { type: '' }),
    readiness: { restored: true, routerReady: true, started: true },
  };
  // A given slice replaces the whole default slice and isn't merged with it, so `readiness`, for
  // example, needs all three flags. The cast hides that slices outside the common ones are
  // undefined unless a test passes them.
  return { ...common, ...slices } as RootState;
}

/** Returns the given state as it is while the trainer works in this client's account. */
export const inSessionOf = (state: RootState, clientKey: PersonKey): RootState => {
  const { profile, settings }: Person = people[clientKey];
  // `user` and `groupSettings` stay those of the trainer, who is still signed in. The client's
  // profile and settings are added beside the trainer's, and `session.userid` points to them. The
  // given state isn't changed.
  return {
    ...state,
    userSettings: { ...state.userSettings, [profile.id]: settings },
    userProfile: { ...state.userProfile, [profile.id]: profile },
    session: { inProgress: false, userid: profile.id, type: OPEN_MODE.SWITCH_INTO, cachedUserId: profile.id },
  };
};
