/**
 * The server that sandbox builds use instead of the business's server. A phone build contains its address. In a browser it is
 * the server of the page, which also sets the options below.
 */
type Sandbox = {
  origin: string;
  /** The phone that the browser imitates. */
  os: 'ios' | 'android';
  /** The edition, its name and the bundle id that the browser imitates. By default, those of the build. */
  appType?: string;
  appName?: string;
  bundleId?: string;
  /** True if the simulated watch is already connected when the app starts. */
  hasWatch?: boolean;
  /** True if the app fetches no code or pictures ahead until `quillmoorFetchAhead` is called. */
  prefetchesOnDemand?: boolean;
};

declare global {
  /** The options that the sandbox's server writes into its page. */
  var quillmoorSandbox: Partial<Sandbox> | undefined;
}

/** `undefined` in builds for users. */
export const sandbox: Sandbox | undefined = process.env.EXPO_PUBLIC_SANDBOX
  ? {
      os: 'ios',
      origin: globalThis.location?.origin ?? process.env.EXPO_PUBLIC_SANDBOX,
      ...globalThis.quillmoorSandbox,
    }
  : undefined;
