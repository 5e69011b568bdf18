import type { UnitsRecord } from '@/common/units/types';
import type { OwnVideo } from '@/common/video/types';

/** Values of `accounttype` in the sign-in answer. Every staff role signs in as a trainer, guests of a club as clients. */
export const userTypes = { trainer: 1, client: 2 } as const;

/** What a staff member may do: the `role` of their profile. Each also holds the privileges of those before it. */
export const StaffRole = {
  GroupInstructor: 'groupInstructor',
  Trainer: 'trainer',
  SharedTrainer: 'sharedTrainer',
  Manager: 'manager',
  Admin: 'admin',
  Owner: 'owner',
} as const;
export type StaffRole = (typeof StaffRole)[keyof typeof StaffRole];

/** What a client gets: the `role` of their profile. All but `Basic` are coached. */
export const ClientRole = {
  FullAccess: 'fullAccess',
  FullAccessWithOneWayMessage: 'fullAccessWithOneWayMessage',
  Offline: 'offline',
  Basic: 'basic',
} as const;
export type ClientRole = (typeof ClientRole)[keyof typeof ClientRole];

/** Sort keys of the client list request. */
export const clientListSortType = { name: 'name', lastSignedIn: 'lastSignedIn', dateAdded: 'dateAdded' } as const;

/** The users among whom a search looks, as the server names them. */
export const UserSearchView = {
  recipient: 'recipient',
  activeClientPicker: 'activeClientPicker',
  allClient: 'allClient',
  activeClient: 'activeClient',
  pendingClient: 'pendingClient',
  deactivatedClient: 'deactivatedClient',
  digitalClient: 'digitalClient',
  basicMember: 'basicMember',
  trainer: 'trainer',
  appointmentTrainer: 'appointmentTrainer',
} as const;
export type UserSearchView = keyof typeof UserSearchView;

/** What a search sorts those by whom it finds. */
export const UserSearchSort = {
  name: 'name',
  dateAdded: 'dateAdded',
  lastSignedIn: 'lastSignedIn',
  lastMessaged: 'lastMessaged',
  lastTrainingPlanEndDate: 'lastTrainingPlanEndDate',
  role: 'role',
} as const;
export type UserSearchSort = keyof typeof UserSearchSort;

/** The token endpoint's answer, kept whole. */
export type Token = { token_type: string; access_token: string; refresh_token: string; expires_in?: number };

/** What a successful sign-in tells about the user. */
export type SignIn = {
  userid: number;
  token: Token;
  /** A value of `userTypes`. */
  accounttype: number;
  groupID: number;
  groupname: string;
  /** The business's address on the web: "https://northside.example.com". */
  groupurl: string;
};

/** What the signed-in user may do with another user. */
export type UserPermission = { manageUser?: boolean; messageUser?: boolean };

/** A place of the business: a gym, a studio. */
export type BusinessLocation = {
  id: number;
  name: string;
  isActive?: boolean;
  type?: string;
  [field: string]: unknown;
};

/** An entry of the client list: the part of the profile that a row needs. */
export type ClientListUser = Pick<
  UserProfile,
  'firstName' | 'lastName' | 'profileIconUrl' | 'email' | 'phone' | 'role' | 'status' | 'trainerID' | 'locationID'
> & { id: number };

/** A client's totals, as the server adds them up. */
export type ClientSummary = {
  /** Whose totals they are. */
  userID?: number;
  workoutsTotal?: number;
  cardioTotal?: number;
  /** In the unit that the totals were asked for. */
  lastWeight?: number;
  lastWeightDate?: string;
  [field: string]: unknown;
};

/** A client's answers to the business's consultation form. */
export type Consultation = Record<string, unknown>;

/** Preferences that never leave the device. */
export type LocalPreference = { closeCaption: boolean | null };

/** A client who tries a club as its guest. */
type Prospect = { daysRemaining: number; visitsRemaining: number };

/**
 * One person, as the server's profile requests return them. Every field may be missing: what the viewer may not see is
 * left out. Heights are in the body measure unit of the user who asked.
 */
export type UserProfile = {
  id?: number;
  type?: 'trainer' | 'client';
  firstName?: string;
  lastName?: string;
  /** How messages mention this person. */
  profileName?: string;
  profileIconUrl?: string;
  email?: string;
  phone?: string;
  homePhone?: string;
  workPhone?: string;
  workPhoneExtension?: string;
  emergencyContactName?: string;
  emergencyPhone?: string;
  emergencyPhoneExtension?: string;
  /** "YYYY-MM-DD" */
  birthDate?: string;
  height?: number | string;
  /** "male", "female", or what the person calls it. */
  sex?: string;
  activeLevel?: 'sedentary' | 'lightlyActive' | 'moderatelyActive' | 'veryActive' | 'extraActive';
  country?: string;
  province?: string;
  city?: string;
  /** Id of an entry of the time zone list. */
  timezone?: number;
  role?: StaffRole | ClientRole;
  /** Staff who work at the front desk: they get its tabs, and do for clients and appointments what their role allows. */
  isFrontdesk?: boolean;
  status?: 'active' | 'pending' | 'deactivated';
  /** Only while the client is a guest of the club. */
  prospect?: Prospect | null;
  /** What the club's scanners read. */
  barcode?: string;
  trainerID?: number;
  trainerName?: string;
  locationID?: number;
  /** May a client change the name on their own profile? */
  allowEditProfile?: boolean;
  settings?: {
    units?: {
      weight?: UnitsRecord['unitWeight'];
      distance?: UnitsRecord['unitDistance'];
      bodystats?: UnitsRecord['unitBodystats'];
    };
    /** How many days ahead a client sees the training plan. */
    trainingPlanVisibleDay?: number;
    fmsType?: string;
    enableSignin?: boolean;
    enableMessage?: boolean;
  };
  /** The services that the user has connected. */
  addons?: {
    mfpConnected?: boolean;
    fitbitConnected?: boolean;
    fitbitNeedReconnect?: boolean;
    withingsConnected?: boolean;
    healthKit?: { connected?: boolean };
  };
  setup?: { setupDate?: string; joinedDate?: string };
  createdFrom?: unknown;
  trainerBiography?: string;
  /** Names of a trainer's certifications. */
  certificates?: string[];
  coverVideo?: OwnVideo | null;
  tags?: { user?: string[]; system?: string[] };
  latestSignedIn?: string;
  latestMessageDate?: string;
  latestResponseDate?: string;
  referralCode?: string;
  referredBy?: { name?: string };
  referredClients?: unknown;
  /** "ml" when missing. */
  waterUnit?: string;
  nutritionTrackingPerference?: string;
  /** When the app stored the record, in milliseconds. The only field that isn't the server's. */
  timestamp?: number;
};

/** A user's settings document. */
export type UserSettings = {
  unitWeight?: UnitsRecord['unitWeight'];
  unitDistance?: UnitsRecord['unitDistance'];
  unitBodystat?: UnitsRecord['unitBodystats'];
  /** Which e-mails the user wants: the first is everyone's, the next two are clients', the others trainers'. */
  email?: {
    newMessage?: boolean;
    reminders?: boolean;
    trainerUpdates?: boolean;
    clientDailySummary?: boolean;
    weeklyFollowup?: boolean;
    news?: boolean;
    paymentEvent?: boolean;
    zapierEvents?: boolean;
  };
  notification?: { reminders?: boolean; [kind: string]: unknown };
  /** When the phone reminds of the day's plan, in minutes after midnight. 0: it doesn't. */
  reminderTime?: number;
  /** How many minutes before an appointment the phone reminds of it. -1: it doesn't. */
  appointmentReminder?: number;
  timeline?: { showMissWorkout?: boolean; [filter: string]: unknown };
  nutritionTrackingPerference?: string;
  nutritionTrackingWorkflow?: unknown;
  trainerID?: number;
  /** The user's own switches of features on trial, by name. */
  feature?: Record<string, unknown>;
  /** Id of the chosen video quality. */
  mobileVideoQuality?: number;
  mediaSexPreference?: 'female' | 'male';
  /** The user has agreed to the terms of the meal planner. */
  mealPlannerAcceptedTOS?: boolean;
  /** The notification centre has something new. */
  hasNewNotification?: boolean;
  /** The phone's health store. */
  healthKit?: { connected?: boolean; hasAppleWatch?: boolean };
  fitbitConnected?: boolean;
  garminConnected?: boolean;
  mfpConnected?: boolean;
  withingsConnected?: boolean;
};

/**
 * Who is signed in, and what belongs to that user alone. Filled by the sign-in and kept current by the user epics.
 * Nobody is signed in while `userid` is missing.
 */
export type UserState = Partial<SignIn> & {
  /** Lets one connection to the real-time socket or a partner's page in. Never kept on the device. */
  connectionToken?: string;
  userConsulation: Record<number, Consultation>;
  /** A trainer's active clients, sorted by name. */
  clients: ClientListUser[];
  /** The locations that a trainer sees. */
  userLocations: BusinessLocation[];
  /** What the signed-in user may do with others, as far as it was asked. */
  userPermissions: Record<number, UserPermission>;
  /** `null` for whom they couldn't be loaded. */
  clientSummary: Record<number, ClientSummary | null>;
  /** Does the own profile follow the device's time zone? */
  deviceTimezone: boolean;
  localPreference: LocalPreference;
};

/** The settings documents of the signed-in user and of those whose data was looked at, by user id. */
export type UserSettingsState = { [userID: number]: UserSettings; inProgress?: boolean };

/**
 * The profiles that the app has met, by user id. Fetched profiles are stored whole. The named fields belong to the
 * signed-in user; ids are numbers, so the two can't meet.
 */
export type UserProfileState = {
  [userID: number]: UserProfile;
  /** The referral credit. */
  credit?: number;
  userGroups?: unknown[];
  groupNotification?: { threadId: number | string; notification: unknown };
};

declare module '@/core/store/state' {
  interface RootState {
    user: UserState;
    userSettings: UserSettingsState;
    userProfile: UserProfileState;
  }
}
