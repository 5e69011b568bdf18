import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** A file of the app. Both names hold until it is removed, also over a restart and an update. */
export type LocalFile = {
  path: string;
  /** "file://" and the path. What opens a file asks `files.uri` for the address of the moment. */
  uri: string;
};
/** Upright, as JPEG; its size in pixels, and that of its file in bytes. */
export type Photo = LocalFile & { width: number; height: number; size: number };

export const PERMISSION_DENIED = {
  CAMERA: 'permission/camera-permission-denied',
  MICROPHONE: 'permission/microphone-permission-denied',
} as const;
export type CameraError = { code: string; message: string };

type Facing = 'front' | 'back';
export type Flash = 'on' | 'off' | 'auto';

/* What fails rejects with a `CameraError`. */
export type CameraHandle = {
  takePhoto: (flash: Flash) => Promise<Photo>;
  /** Gives the video once `stopRecording` was called, or the phone had to stop. `onStart` tells when it really began. */
  record: (onStart: () => void) => Promise<LocalFile>;
  stopRecording: () => void;
};

export type CameraProps = {
  ref?: Ref<CameraHandle>;
  facing: Facing;
  mode: 'photo' | 'video';
  hasTorch?: boolean;
  /** An iPhone sees barcodes from closer by with it. */
  hasWideLens?: boolean;
  /** Files are the right way up for how the phone is held, even where the screen doesn't turn. */
  followsDevice?: boolean;
  codeTypes?: CodeType[];
  onCode?: (value: string) => void;
  /** The picture is there; again for another camera. */
  onReady?: (camera: { hasFlash: boolean }) => void;
  onError?: (error: CameraError) => void;
  style?: StyleProp<ViewStyle>;
};

export type CodeType = 'ean13' | 'ean8' | 'upc_a' | 'upc_e' | 'code39' | 'code93' | 'code128' | 'itf14' | 'qr';
