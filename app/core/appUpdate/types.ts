/** What the app does when a newer version is in the app stores. Each business can choose it. */
export const AppUpdateVersionSourceTypes = {
  NoAction: 'noAction',
  VersionUpdateNotify: 'versionUpdateNotify',
  ForceUpdate: 'forceUpdate',
} as const;

/**
 * Despite its name, `loading` becomes true when the first attempt to load the business's settings has ended,
 * successfully or not. The app then checks for a newer version. It stays true until sign-out.
 */
export type AppUpdateState = { loading: boolean };

declare module '@/core/store/state' {
  interface RootState {
    appUpdate: AppUpdateState;
  }
}
