/** What a business has the app do about a newer version in the stores. */
export const AppUpdateVersionSourceTypes = {
  NoAction: 'noAction',
  VersionUpdateNotify: 'versionUpdateNotify',
  ForceUpdate: 'forceUpdate',
} as const;

/**
 * `loading` turns true when the business's settings have first been loaded, or couldn't be: then it is time to look for a
 * newer version. It stays true until the user signs out.
 */
export type AppUpdateState = { loading: boolean };

declare module '@/core/store/state' {
  interface RootState {
    appUpdate: AppUpdateState;
  }
}
