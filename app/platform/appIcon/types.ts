import type { ImageSourcePropType } from 'react-native';

/** The app's icon on the phone's home screen. */
export type AppIcon = {
  /** True if the phone supports alternative icons. */
  isSupported: boolean;
  /** Selects one of the icons that are built into the app; `null` restores the original one. */
  set: (name: string | null) => Promise<void>;
  /** The name of the current icon, or `null` for the original one. */
  get: () => Promise<string | null>;
  pictureOf: (name: string | null) => ImageSourcePropType;
};
