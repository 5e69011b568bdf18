import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A file of the app. Its `path` and `uri` stay valid until the file is deleted, also after a restart and an update. */
export type LocalFile = {
  path: string;
  /** "file://" and the path. To open the file, get its current address from `files.uri`. */
  uri: string;
};
/** An upright JPEG. `width` and `height` are in pixels, `size` is in bytes. */
export type Photo = LocalFile & { width: number; height: number; size: number };

export const PERMISSION_DENIED = {
  CAMERA: 'permission/camera-permission-denied',
  MICROPHONE: 'permission/microphone-permission-denied',
} as const;
export type CameraError = { code: string; message: string };

type Facing = 'front' | 'back';
export type Flash = 'on' | 'off' | 'auto';

/* All calls reject with a `CameraError`. */
export type CameraHandle = {
  takePhoto: (flash: Flash) => Promise<Photo>;
  /**
   * Records until `stopRecording` is called or the phone ends the recording by itself, then resolves with the file. Calls
   * `onStart` when the recording begins.
   */
  record: (onStart: () => void) => Promise<LocalFile>;
  stopRecording: () => void;
};

export type CameraProps = {
  ref?: Ref<CameraHandle>;
  facing: Facing;
  mode: 'photo' | 'video';
  hasTorch?: boolean;
  /** Uses the wide lens, with which an iPhone can read barcodes from closer by. */
  hasWideLens?: boolean;
  /** Saves photos and videos the right way up for how the phone is held, even where the screen doesn't rotate. */
  followsDevice?: boolean;
  codeTypes?: CodeType[];
  onCode?: (value: string) => void;
  /** Called when the camera is ready, and again after a change to the other camera. */
  onReady?: (camera: { hasFlash: boolean }) => void;
  onError?: (error: CameraError) => void;
  style?: StyleProp<ViewStyle>;
};

export type CodeType = 'ean13' | 'ean8' | 'upc_a' | 'upc_e' | 'code39' | 'code93' | 'code128' | 'itf14' | 'qr';
