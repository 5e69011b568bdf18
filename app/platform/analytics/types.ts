export type Properties = Record<string, unknown>;

/** Records what users do. Callers don't wait for it, and never get its errors. */
export type Analytics = {
  track: (event: string, properties: Properties) => void;
  /** Sets the user of all later events, also after a restart. */
  identify: (userId: string) => void;
  /** Properties that every later event carries, unless it has its own. */
  register: (properties: Properties) => void;
  /** Updates the profile of the user who was identified last. */
  setProfile: (properties: Properties) => void;
  /** Forgets the user and the registered properties, so that later events aren't recorded for this user. */
  reset: () => void;
};
