export type LocalNotification = {
  /** A new notification replaces an old one with the same id. */
  id: string;
  title: string;
  body: string;
  /** The file name of a sound in the app's package. By default, the phone's own sound. */
  sound?: string;
  /** Data that the app gets back when the notification is pressed. */
  data: Record<string, unknown>;
  /** The category, which decides the quick actions of the notification. */
  category?: string;
  /** The address of a picture. If it can't be downloaded, the notification appears without it. */
  picture?: string;
};

/** A button below a notification. */
export type QuickAction = {
  id: string;
  title: string;
  /** Lets the user type a text. This is the placeholder of the empty field. */
  placeholder?: string;
  /** Brings the app to the foreground. Otherwise the app handles the action in the background. */
  opensApp?: boolean;
};

/** Notifications that the app itself creates. They appear whether the app is in the foreground, in the background or closed. */
export type Notifications = {
  /** False in browsers: without the permission, the page shows the notifications itself. */
  needPermission: boolean;
  /** Shows a notification at once. */
  show: (notification: LocalNotification) => Promise<void>;
  /**
   * Shows a notification at this time, exact to the second. Adds `sound` and `local` to its data, so that the app can
   * distinguish it from a push notification.
   */
  schedule: (notification: LocalNotification, date: Date) => Promise<void>;
  /** Cancels a scheduled notification. Also resolves if it doesn't exist or has already been shown. */
  cancel: (id: string) => Promise<void>;
  /** Removes all notifications that the device shows, including push notifications. Scheduled ones stay. */
  clear: () => Promise<void>;
  /** The notifications that are still to come. */
  getScheduled: () => Promise<Pick<LocalNotification, 'id' | 'data'>[]>;
  /** Sets the quick actions of all later notifications in this category, including push notifications. */
  setQuickActions: (category: string, actions: QuickAction[]) => Promise<void>;
  /** Sets the number on the app's icon. Also resolves on devices that don't show one. */
  setBadgeCount: (count: number) => Promise<void>;
};

/** A push notification from the server. */
export type Push = {
  /**
   * The texts that the phone shows. They are missing in silent notifications, and in those whose text the app writes itself.
   */
  title?: string;
  body?: string;
  category?: string;
  data: Record<string, unknown>;
};

/** A press on a notification. */
export type Press = {
  /** The id of the quick action. Missing if the notification itself was pressed. */
  action?: string;
  /** The text that the user typed for the quick action. */
  text?: string;
  data: Record<string, unknown>;
};

export type PushListeners = {
  /** Called when the phone has got a new push token. */
  onToken: (token: string) => void;
  /**
   * Called when a push notification arrives. In the foreground (`isInFront`) the phone shows none, so the app decides what to
   * show. In the background this is called only for notifications that the phone couldn't show by itself.
   */
  onPush: (push: Push, isInFront: boolean) => unknown;
  /**
   * Called when a notification is pressed, also for the press that started the app. The notification has already been removed.
   */
  onPress: (press: Press) => unknown;
};

export type PushService = {
  /** True if this kind of device can receive push notifications. */
  isSupported: boolean;
  /**
   * Call this once while the app's code loads, because the phone may start a closed app without any screen. The phone keeps the
   * app running until the promise that a listener returns has settled.
   */
  listen: (listeners: PushListeners) => void;
  /** The token with which the server reaches this device. Rejects if the device can't receive push notifications. */
  getToken: () => Promise<string>;
  /**
   * Stops push notifications on an iPhone until `getToken` is called again. This works without a connection. Android phones
   * would need one, so they go on receiving.
   */
  stop: () => Promise<void>;
};
