/** A button closes the alert; what else it does is up to `onPress`. */
export type AlertButton = { text: string; style?: 'cancel' | 'destructive'; onPress?: () => void };

export type AlertContent = {
  title?: string;
  message?: string;
  /** A single "OK" when there are none. */
  buttons?: AlertButton[];
  /** May the user leave the alert without pressing a button, where the system knows such a way? */
  cancelable?: boolean;
};
