import { map } from 'rxjs';
import type { BodystatUnit, ProfileChanges } from '@/common/user/requests/types';
import type { UserService } from '@/common/user/service';
import type { UserSettings } from '@/common/user/types';

/*
 * The requests that the user epics send. Each returns only the needed part of the response, and fails if the server rejects the
 * request.
 */

export const uploadUserSettingsData = (userService: UserService, userid: number, userSettings: UserSettings) =>
  userService.setUserSettings$(userid, userSettings);

export const uploadUserProfileData = (
  userService: UserService,
  { timestamp, ...profile }: ProfileChanges,
  unitBodystats: BodystatUnit,
) => userService.setProfile(profile, unitBodystats);

export const requestUserSettings = (userService: UserService, userid: number) =>
  userService.getUserSettings$(userid).pipe(map(({ data }) => data));

export const requestReferralCredit = (userService: UserService, groupId: number) =>
  userService.getReferralCredit$(groupId);

export const requestUserGroups = (userService: UserService, req: Record<string, unknown>) =>
  userService.getGroups$(req);

export const requestSetupLink = (userService: UserService, id: number) => userService.getSetupLink$(id);
