import type { UnitsRecord } from '@/common/units/types';
import type {
  ClientListUser,
  ClientRole,
  UserProfile,
  UserProfileState,
  UserSearchSort,
  UserSearchView,
} from '@/common/user/types';

export type BodystatUnit = UnitsRecord['unitBodystats'];

/**
 * What an editor has changed of a profile, by `id`. A trainer changes a client's units too: they come under the names of
 * the units record.
 */
export type ProfileChanges = UserProfile & Partial<UnitsRecord>;
export type NewClient = UserProfile & { role: ClientRole };
export type StatusChange = { status: NonNullable<UserProfile['status']> };
/** How a client is coached, where and by whom. */
export type Coaching = { role?: ClientRole; locationID?: number; trainerID?: number };
export type PrivilegeChange = { userID: number; role: ClientRole; locationID?: number; trainerID?: number };

/** Which clients, from the `start`th on, and how many. Nothing stands for all. */
export type ClientListRequest = {
  /** The trainer whose clients they are. */
  userID?: number;
  locationID?: number;
  view?: string;
  filter?: Record<string, unknown>;
  sort?: string;
  start?: number;
  count?: number;
};
export type FindRequest = {
  searchTerm?: string;
  /** The active clients, where nothing is said. */
  view?: UserSearchView;
  sort?: UserSearchSort;
  start?: number;
  count?: number;
  includeBasicMember?: boolean;
};
/** A record without an id is left out, so a page may hold fewer than were asked for. The next one begins where it would. */
export type UserPage = { users: ClientListUser[]; total: number };

export type ProfilesAnswer = { usrProfile?: (UserProfile & { id: number })[] };
export type DashTile = { type: string };
export type GroupNotification = NonNullable<UserProfileState['groupNotification']>;
