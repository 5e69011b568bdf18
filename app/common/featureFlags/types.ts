/** What the server answers for one user: the flags that the app reads, and any others that it was told. */
export type FeatureFlags = {
  isRedesignDashboardEnabled?: boolean;
  isMarkAttendancePermissionEnabled?: boolean;
  enableInAppBanner?: boolean;
  [flag: string]: unknown;
};

/**
 * The switches that the server works out for the signed-in user. Fetched at the end of every sign-in set-up, at each
 * start, and after hours away; an answer changes the flags that it names, and a flag never goes away before sign-out.
 */
export type FeatureFlagsState = { flags: FeatureFlags };

declare module '@/core/store/state' {
  interface RootState {
    featureFlags: FeatureFlagsState;
  }
}
