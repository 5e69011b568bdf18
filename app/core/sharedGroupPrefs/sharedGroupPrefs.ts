import { userTypes } from '@/common/user/types';
import type { RootState } from '@/core/store/state';
import { sharedPreferences } from '@/platform/sharedPreferences/sharedPreferences';

/** The data that the widgets and the watch need to send requests to the server themselves. */
type Auth = { accessToken: string; refreshToken: string; userID: number; isTrainer: boolean };

const AUTH = 'auth';
const RECORDS = ['appData', 'calendar', 'clientRole', 'groupSettings', 'theme', 'units'] as const;

let last: Promise<unknown> = Promise.resolve();
/**
 * Runs all accesses one after the other. Otherwise a write that started before a sign-out could finish after it, and
 * store the previous user's data again.
 */
const inOrder = <Result>(work: () => Promise<Result>): Promise<Result> => {
  const done = last.then(work);
  last = done.catch(() => undefined);
  return done;
};

const writeAuth = (auth: Auth) => inOrder(() => sharedPreferences.secrets.set(AUTH, JSON.stringify(auth)));

/** Ignores errors: the widgets then show older data until the next write. */
const write = (name: (typeof RECORDS)[number], value: unknown): Promise<void> =>
  inOrder(async () => {
    const text = JSON.stringify(value);
    if (text !== (await sharedPreferences.get(name))) await sharedPreferences.set(name, text);
  }).catch(() => undefined);

/** The data that the app shares with its home screen widgets and the watch. */
export const SharedGroupPrefs = {
  /**
   * Shares the signed-in user's token. Throws an error if that fails, unlike the other functions. Without a user it deletes all
   * shared data, since a kill of the app may have interrupted the sign-out.
   */
  setAuthFromState: ({ user: { token, userid, accounttype } }: RootState): Promise<void> =>
    token && userid
      ? writeAuth({
          accessToken: token.access_token,
          refreshToken: token.refresh_token,
          userID: userid,
          isTrainer: accounttype === userTypes.trainer,
        })
      : SharedGroupPrefs.clear(),
  setAuthData: (accessToken: string, refreshToken: string, userID: number, isTrainer: boolean): Promise<void> =>
    writeAuth({ accessToken, refreshToken, userID, isTrainer }).catch(() => undefined),
  /**
   * Returns the refresh token of the widgets and the watch in a list, which is empty if there is none. It must be
   * revoked at sign-out.
   */
  getTokens: (): Promise<string[]> =>
    inOrder(() => sharedPreferences.secrets.get(AUTH))
      .then((text) => (text ? [(JSON.parse(text) as Auth).refreshToken] : []))
      .catch(() => []),

  setUnits: (units: unknown) => write('units', units),
  setAppData({ user, userProfile }: RootState) {
    const { userid, accounttype, groupID, groupname, groupurl } = user;
    const { firstName, lastName, profileIconUrl } = userProfile[userid ?? 0] ?? {};
    return write('appData', {
      user: { userid, accounttype, groupID, groupname, groupurl },
      profile: { firstName, lastName, profileIconUrl },
    });
  },
  /** `days` contains the calendar items of today and tomorrow. */
  setCalendarData: (days: unknown[]) => write('calendar', days),
  setClientRole: (role: string | undefined) => write('clientRole', role ?? null),
  setGroupSettingsData: (settings: { manageAppointment: boolean; manageClient: boolean; isLiteApp: boolean }) =>
    write('groupSettings', settings),
  setTheme: (theme: unknown) => write('theme', theme),

  /** True if the watch is waiting for the phone's health data. The watch writes this value itself. */
  getRequiredHealthKitSync: (): Promise<boolean> =>
    sharedPreferences.get('requiredHealthKitSync').then(Boolean, () => false),

  clear: (): Promise<void> =>
    inOrder(async () => {
      await Promise.all([sharedPreferences.secrets.remove(AUTH), sharedPreferences.remove(...RECORDS)]);
    }).catch(() => undefined),
};

declare module '@/core/store/state' {
  interface Services {
    SharedGroupPrefs: typeof SharedGroupPrefs;
  }
}
