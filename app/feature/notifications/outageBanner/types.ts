/** A text that the app's developers can show to all users at once. */
export type RemoteBanner = { enabled: boolean; contents: string };
export type Rules = Record<string, unknown>;

/**
 * Messages and rules for all users. They don't come from the business's server, because that server may be the one that is
 * down.
 */
export type ParsedRemoteConfig = {
  outageBanner: RemoteBanner;
  /** `undefined` if there are no rules, or if they are invalid. */
  rules?: Rules;
  banners: Record<string, RemoteBanner>;
};

/** The values loaded since the start of the app. They aren't stored, because old messages may be out of date. */
export type RemoteConfigState = ParsedRemoteConfig;

declare module '@/core/store/state' {
  interface RootState {
    remoteConfig: RemoteConfigState;
  }
}
