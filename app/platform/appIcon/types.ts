import type { ImageSourcePropType } from 'react-native';

/** The icon under which the phone shows the app. */
export type AppIcon = {
  /** Can this phone show another one than the app came with? */
  isSupported: boolean;
  /** Takes one of the icons that are built into the app, or the app's own when there is no name. */
  set: (name: string | null) => Promise<void>;
  /** The name of the one in use; nothing for the app's own. */
  get: () => Promise<string | null>;
  pictureOf: (name: string | null) => ImageSourcePropType;
};
