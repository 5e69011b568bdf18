export type System = {
  os: 'ios' | 'android';
  isIOS: boolean;
  isAndroid: boolean;
  isTablet: boolean;
  /** "Other" for whatever the phone doesn’t count among the two. */
  deviceKind: 'Handset' | 'Tablet' | 'Other';
  /** The system's own version, as its maker writes it: "18.2", "15". */
  version: string;
  /** What stands under the app's icon. */
  appName: string;
  /** The installed version of the app, and its id in the stores. */
  appVersion: string;
  bundleId: string;
  manufacturer: string;
  model: string;
  /** Its maker's code for the model: "iPhone14,7". */
  modelId: string;
};
