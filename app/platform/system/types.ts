export type System = {
  os: 'ios' | 'android';
  isIOS: boolean;
  isAndroid: boolean;
  isTablet: boolean;
  /** "Other" if the device is neither a phone nor a tablet. */
  deviceKind: 'Handset' | 'Tablet' | 'Other';
  /** The version of the operating system, as its maker writes it: "18.2", "15". */
  version: string;
  /** The name below the app's icon. */
  appName: string;
  /** The installed version of the app, and its id in the stores. */
  appVersion: string;
  bundleId: string;
  manufacturer: string;
  model: string;
  /** The maker's code for the model: "iPhone14,7". */
  modelId: string;
};
