/**
 * The stand-in server that sandbox builds reach in place of the business's server. A phone build names its address;
 * in the browser it is the one that served the page, and it also says how the app is to behave there.
 */
type Sandbox = {
  origin: string;
  /** Which phone the browser passes as. */
  os: 'ios' | 'android';
  /** The edition, its name and the bundle id that the browser passes as, in place of the build's own. */
  appType?: string;
  appName?: string;
  bundleId?: string;
  /** A watch is connected from the start. */
  hasWatch?: boolean;
  /** Code and pictures that aren't needed yet are left until `quillmoorFetchAhead` is called. */
  fetchesWhenTold?: boolean;
};

declare global {
  /** What the page that the sandbox serves says of itself. */
  var quillmoorSandbox: Partial<Sandbox> | undefined;
}

/** Nothing in the builds that users get. */
export const sandbox: Sandbox | undefined = process.env.EXPO_PUBLIC_SANDBOX
  ? {
      os: 'ios',
      origin: globalThis.location?.origin ?? process.env.EXPO_PUBLIC_SANDBOX,
      ...globalThis.quillmoorSandbox,
    }
  : undefined;
