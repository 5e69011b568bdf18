export type LocalNotification = {
  /** One with the same id gives way to this one. */
  id: string;
  title: string;
  body: string;
  /** File name of a sound in the app's package; the phone's own when there is none. */
  sound?: string;
  /** Comes back when the notification is pressed. */
  data: Record<string, unknown>;
  /** Which quick actions it offers. */
  category?: string;
  /** Address of a picture to show with it. Without one that can be fetched, the notification comes all the same. */
  picture?: string;
};

/** A button under a notification. */
export type QuickAction = {
  id: string;
  title: string;
  /** The user types a text with it; this stands in the empty field. */
  placeholder?: string;
  /** Brings the app to the front. Otherwise the app does its part while the user goes on with something else. */
  opensApp?: boolean;
};

/** Notifications that the app itself has the device show, whether it is in front, in the background or not running. */
export type Notifications = {
  /** Shows it at once. */
  show: (notification: LocalNotification) => Promise<void>;
  /** Shows it at that time, to the second. `sound` and `local` are added to its data, which tells it from a push. */
  schedule: (notification: LocalNotification, date: Date) => Promise<void>;
  /** Resolves also when there is no such notification (any more). */
  cancel: (id: string) => Promise<void>;
  /** Takes away all that stand on the device, pushes included. Those that are still to come stay. */
  clear: () => Promise<void>;
  /** Those that are still to come. */
  getScheduled: () => Promise<Pick<LocalNotification, 'id' | 'data'>[]>;
  /** What notifications of this category offer from now on, pushes included. */
  setQuickActions: (category: string, actions: QuickAction[]) => Promise<void>;
  /** The number on the app's icon. Resolves also where icons have none. */
  setBadgeCount: (count: number) => Promise<void>;
};

/** What the server sends to this device. */
export type Push = {
  /** What the phone is to show of it; nothing in a silent push, and in one that the app has to word itself. */
  title?: string;
  body?: string;
  category?: string;
  data: Record<string, unknown>;
};

/** What the user did with a notification. */
export type Press = {
  /** The quick action; nothing when the notification itself was pressed. */
  action?: string;
  /** What was typed with it. */
  text?: string;
  data: Record<string, unknown>;
};

export type PushListeners = {
  /** The phone has another token from now on. */
  onToken: (token: string) => void;
  /**
   * A push came in. While the app is in front (`isInFront`), the phone shows none: the app shows what it wants to be seen.
   * In the background the phone has shown what it could, and the app hears of the others.
   */
  onPush: (push: Push, isInFront: boolean) => unknown;
  /** A notification was pressed, also the one that opened the app. It is gone by then. */
  onPress: (press: Press) => unknown;
};

export type PushService = {
  /** Do pushes reach this kind of device? */
  isSupported: boolean;
  /**
   * To be called once, while the app's code is loaded: after a kill the phone runs it without any screen. It lets the app
   * run until what a listener returns is settled.
   */
  listen: (listeners: PushListeners) => void;
  /** Under which the server reaches this device. Rejects where no pushes arrive. */
  getToken: () => Promise<string>;
  /**
   * Has an iPhone take no more pushes until its token is asked for again. It needs no connection for that. Android phones do,
   * and go on.
   */
  stop: () => Promise<void>;
};
