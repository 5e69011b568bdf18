import type { UnitsRecord } from '@/common/units/types';
import type { OwnVideo } from '@/common/video/types';

/** The values of `accounttype` in the sign-in response. Staff of any role are trainers, and a club's guests are clients. */
export const userTypes = { trainer: 1, client: 2 } as const;

/** The `role` of a staff member. Each role also has the permissions of those before it. */
export const StaffRole = {
  GroupInstructor: 'groupInstructor',
  Trainer: 'trainer',
  SharedTrainer: 'sharedTrainer',
  Manager: 'manager',
  Admin: 'admin',
  Owner: 'owner',
} as const;
export type StaffRole = (typeof StaffRole)[keyof typeof StaffRole];

/** The `role` of a client. All except `Basic` are coached. */
export const ClientRole = {
  FullAccess: 'fullAccess',
  FullAccessWithOneWayMessage: 'fullAccessWithOneWayMessage',
  Offline: 'offline',
  Basic: 'basic',
} as const;
export type ClientRole = (typeof ClientRole)[keyof typeof ClientRole];

/** The ways to sort the client list, as the server names them. */
export const clientListSortType = { name: 'name', lastSignedIn: 'lastSignedIn', dateAdded: 'dateAdded' } as const;

/** The groups of users in which the server can search. */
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

/** The ways to sort the users that a search finds. */
export const UserSearchSort = {
  name: 'name',
  dateAdded: 'dateAdded',
  lastSignedIn: 'lastSignedIn',
  lastMessaged: 'lastMessaged',
  lastTrainingPlanEndDate: 'lastTrainingPlanEndDate',
  role: 'role',
} as const;
export type UserSearchSort = keyof typeof UserSearchSort;

/** The response of the token request, stored unchanged. */
export type Token = { token_type: string; access_token: string; refresh_token: string; expires_in?: number };

/** The user's data in the response to a successful sign-in. */
export type SignIn = {
  userid: number;
  token: Token;
  /** A value of `userTypes`. */
  accounttype: number;
  groupID: number;
  groupname: string;
  /** The business's web address, such as "https://northside.example.com". */
  groupurl: string;
};

/** What the current user may do with another user. */
export type UserPermission = { manageUser?: boolean; messageUser?: boolean };

/** A location of the business, such as a gym or a studio. */
export type BusinessLocation = {
  id: number;
  name: string;
  isActive?: boolean;
  type?: string;
  [field: string]: unknown;
};

/** A client in the client list, with the profile fields that a row needs. */
export type ClientListUser = Pick<
  UserProfile,
  'firstName' | 'lastName' | 'profileIconUrl' | 'email' | 'phone' | 'role' | 'status' | 'trainerID' | 'locationID'
> & { id: number };

/** A client's totals, calculated by the server. */
export type ClientSummary = {
  /** The client's user id. */
  userID?: number;
  workoutsTotal?: number;
  cardioTotal?: number;
  /** The client's last weight, in the unit that was requested. */
  lastWeight?: number;
  lastWeightDate?: string;
  [field: string]: unknown;
};

/** A client's answers to the business's consultation form. */
export type Consultation = Record<string, unknown>;

/** Preferences that are only stored on the device. */
export type LocalPreference = { closeCaption: boolean | null };

/** The remaining days and visits of a club's guest. */
type Prospect = { daysRemaining: number; visitsRemaining: number };

/**
 * A user's profile, as the server sends it. Any field can be missing: the server leaves out what the current user may not see.
 * The height is in the current user's unit.
 */
export type UserProfile = {
  id?: number;
  type?: 'trainer' | 'client';
  firstName?: string;
  lastName?: string;
  /** The name with which messages mention this user. */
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
  /** "male", "female", or the user's own description. */
  sex?: string;
  activeLevel?: 'sedentary' | 'lightlyActive' | 'moderatelyActive' | 'veryActive' | 'extraActive';
  country?: string;
  province?: string;
  city?: string;
  /** The id of an entry in the list of time zones. */
  timezone?: number;
  role?: StaffRole | ClientRole;
  /** True for staff at the front desk. They have tabs for that work, and the permissions of their role. */
  isFrontdesk?: boolean;
  status?: 'active' | 'pending' | 'deactivated';
  /** The remaining days and visits of a club's guest. Missing for all other users. */
  prospect?: Prospect | null;
  /** The member's number for the club's scanners. */
  barcode?: string;
  trainerID?: number;
  trainerName?: string;
  locationID?: number;
  /** True if a client may change the name in their own profile. */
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
  /** The partner services that the user has connected. */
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
  /** The names of a trainer's certifications. */
  certificates?: string[];
  coverVideo?: OwnVideo | null;
  tags?: { user?: string[]; system?: string[] };
  latestSignedIn?: string;
  latestMessageDate?: string;
  latestResponseDate?: string;
  referralCode?: string;
  referredBy?: { name?: string };
  referredClients?: unknown;
  /** The unit of amounts of water. By default "ml". */
  waterUnit?: string;
  nutritionTrackingPerference?: string;
  /** When the app stored the profile, in milliseconds. All other fields come from the server. */
  timestamp?: number;
};

/** A user's settings. */
export type UserSettings = {
  unitWeight?: UnitsRecord['unitWeight'];
  unitDistance?: UnitsRecord['unitDistance'];
  unitBodystat?: UnitsRecord['unitBodystats'];
  /**
   * The e-mails that the user wants. `newMessage` is for everyone, the next two are for clients, and the others for trainers.
   */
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
  /** When the phone reminds the user of the day's plan, in minutes after midnight. 0 turns the reminder off. */
  reminderTime?: number;
  /** How many minutes before an appointment the phone reminds the user. -1 turns the reminder off. */
  appointmentReminder?: number;
  timeline?: { showMissWorkout?: boolean; [filter: string]: unknown };
  nutritionTrackingPerference?: string;
  nutritionTrackingWorkflow?: unknown;
  trainerID?: number;
  /** The user's feature flags, by name. */
  feature?: Record<string, unknown>;
  /** The id of the video quality that the user has selected for mobile data. */
  mobileVideoQuality?: number;
  mediaSexPreference?: 'female' | 'male';
  /** True after the user has accepted the terms of the meal planner. */
  mealPlannerAcceptedTOS?: boolean;
  /** True if the notification centre has unread notifications. */
  hasNewNotification?: boolean;
  /** The phone's health data service. */
  healthKit?: { connected?: boolean; hasAppleWatch?: boolean };
  fitbitConnected?: boolean;
  garminConnected?: boolean;
  mfpConnected?: boolean;
  withingsConnected?: boolean;
};

/**
 * The current user, and data that only this user needs. Set at sign-in and updated by the user epics. `userid` is missing if
 * nobody is signed in.
 */
export type UserState = Partial<SignIn> & {
  /** Authorizes a single connection to the socket or to a partner's page. Never persisted. */
  connectionToken?: string;
  userConsulation: Record<number, Consultation>;
  /** A trainer's active clients, sorted by name. */
  clients: ClientListUser[];
  /** The locations that a trainer can access. */
  userLocations: BusinessLocation[];
  /** What the current user may do with other users, as far as it has been loaded. */
  userPermissions: Record<number, UserPermission>;
  /** `null` if a client's summary couldn't be loaded. */
  clientSummary: Record<number, ClientSummary | null>;
  /** True if the time zone in the user's profile follows the device. */
  deviceTimezone: boolean;
  localPreference: LocalPreference;
};

/** The settings of the current user and of the clients that have been selected, by user id. */
export type UserSettingsState = { [userID: number]: UserSettings; inProgress?: boolean };

/** The loaded profiles by user id, and some other data of the current user. */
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
