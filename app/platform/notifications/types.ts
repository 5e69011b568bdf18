export type LocalNotification = {
  /** One that is scheduled with the same id takes this one's place. */
  id: string;
  title: string;
  body: string;
  /** File name of a sound in the app's package; the phone's own when there is none. */
  sound?: string;
  /** Comes back when the notification is pressed. `sound` and `local` are added, which tells it from a push. */
  data: Record<string, unknown>;
};

/** Notifications that the device shows by itself at a set time, whether the app runs or not. */
export type Notifications = {
  schedule: (notification: LocalNotification, date: Date) => Promise<void>;
  /** Resolves also when there is no such notification (any more). */
  cancel: (id: string) => Promise<void>;
  /** Those that are still to come. */
  getScheduled: () => Promise<Pick<LocalNotification, 'id' | 'data'>[]>;
};
