/** A text that can be switched on for every phone at once. */
export type RemoteBanner = { enabled: boolean; contents: string };
export type Rules = Record<string, unknown>;

/** What the app's makers tell every phone, past the business's server: it may be what is down. */
export type ParsedRemoteConfig = {
  outageBanner: RemoteBanner;
  /** Absent when there are none, or none that can be read. */
  rules?: Rules;
  banners: Record<string, RemoteBanner>;
};

/** As it was last fetched since the start. What an earlier start has heard may be long over. */
export type RemoteConfigState = ParsedRemoteConfig;

declare module '@/core/store/state' {
  interface RootState {
    remoteConfig: RemoteConfigState;
  }
}
