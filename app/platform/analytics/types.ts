export type Properties = Record<string, unknown>;

/** The service that keeps what users do. Nobody waits for it, and its failures stay with it. */
export type Analytics = {
  track: (event: string, properties: Properties) => void;
  /** Whose events these are, from now on and after a restart too. */
  identify: (userId: string) => void;
  /** Properties that every later event carries, unless it has its own. */
  register: (properties: Properties) => void;
  /** What is known of the user who was identified last. */
  setProfile: (properties: Properties) => void;
  /** Forgets the user and the registered properties: what comes next is somebody else's doing. */
  reset: () => void;
};
