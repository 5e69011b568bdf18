/** A button of an alert. Every button closes the alert before it calls `onPress`. */
export type AlertButton = { text: string; style?: 'cancel' | 'destructive'; onPress?: () => void };

export type AlertContent = {
  title?: string;
  message?: string;
  /** Without buttons, the alert has a single "OK". */
  buttons?: AlertButton[];
  /** True if the user may close the alert without pressing a button, on systems that support it. */
  cancelable?: boolean;
};
