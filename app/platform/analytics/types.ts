export type Properties = Record<string, unknown>;

/** Records what users do. Callers don't wait for it, and never get its errors. */
export type Analytics = {
  track: (event: string, properties: Properties) => void;
  /** Sets the user of all later events, also after a restart. */
  identify: (userId: string) => void;
  /** Sets properties that are added to every later event, unless the event has a property with the same name. */
  register: (properties: Properties) => void;
  /** Updates the profile of the user who was identified last. */
  setProfile: (properties: Properties) => void;
  /** Forgets the user and the registered properties, so that later events aren't recorded for this user. */
  reset: () => void;
};
