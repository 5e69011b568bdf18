/** The server's response: the flags that the app uses, and any others that the server sends. */
export type FeatureFlags = {
  isRedesignDashboardEnabled?: boolean;
  isMarkAttendancePermissionEnabled?: boolean;
  enableInAppBanner?: boolean;
  [flag: string]: unknown;
};

/**
 * The feature flags that the server works out for the current user. They are fetched after each sign-in, at each start of the
 * app, and after hours in the background. A response is merged into the existing flags, which are removed only at sign-out.
 */
export type FeatureFlagsState = { flags: FeatureFlags };

declare module '@/core/store/state' {
  interface RootState {
    featureFlags: FeatureFlagsState;
  }
}
