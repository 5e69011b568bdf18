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
 * The changed fields of a profile, and the user's `id`. A trainer can also change a client's units. Those have the names of
 * `UnitsRecord`.
 */
export type ProfileChanges = UserProfile & Partial<UnitsRecord>;
export type NewClient = UserProfile & { role: ClientRole };
export type StatusChange = { status: NonNullable<UserProfile['status']> };
/** How a client is coached, at which location and by which trainer. */
export type Coaching = { role?: ClientRole; locationID?: number; trainerID?: number };
export type PrivilegeChange = { userID: number; role: ClientRole; locationID?: number; trainerID?: number };

/** Which clients to load. Without `start` and `count`, all of them. */
export type ClientListRequest = {
  /** The trainer whose clients are requested. */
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
  /** The group of clients to load. By default the active ones. */
  view?: UserSearchView;
  sort?: UserSearchSort;
  start?: number;
  count?: number;
  includeBasicMember?: boolean;
};
/** Records without an id are left out, so a page can be shorter than `count`. The next page still begins at `start + count`. */
export type UserPage = { users: ClientListUser[]; total: number };

export type ProfilesAnswer = { usrProfile?: (UserProfile & { id: number })[] };
export type DashTile = { type: string };
export type GroupNotification = NonNullable<UserProfileState['groupNotification']>;
