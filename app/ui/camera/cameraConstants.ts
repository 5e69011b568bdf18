import type { CodeType } from '@/platform/camera/types';

const BARCODES: CodeType[] = ['ean13', 'ean8', 'upc_a', 'upc_e', 'code39', 'code93', 'code128', 'itf14'];

/** The values for the props of `CameraView`, and the statuses of its responses. */
export const CameraConstants = {
  CAMERA_TYPE: { FRONT: 'front', BACK: 'back' },
  FLASH_MODE: { ON: 'on', OFF: 'off', AUTO: 'auto' },
  TORCH_MODE: { ON: 'on', OFF: 'off' },
  /** Rotates photos and videos by how the phone is held (`device`), or by how the screen is drawn (`preview`). */
  OUTPUT_ORIENTATION: { DEVICE: 'device', PREVIEW: 'preview' },
  CODE_SCANNER_TYPES: { BARCODE: BARCODES },
  PHYSICAL_DEVICE: { ULTRA_WIDE_ANGLE: 'ultra-wide-angle-camera' },
  RESPONSE_STATUS: { SUCCESS: 'success', ERROR: 'error' },
} as const;

type Constants = typeof CameraConstants;
export type CameraType = Constants['CAMERA_TYPE'][keyof Constants['CAMERA_TYPE']];
export type FlashMode = Constants['FLASH_MODE'][keyof Constants['FLASH_MODE']];
export type TorchMode = Constants['TORCH_MODE'][keyof Constants['TORCH_MODE']];
export type OutputOrientation = Constants['OUTPUT_ORIENTATION'][keyof Constants['OUTPUT_ORIENTATION']];
export type PhysicalDevice = Constants['PHYSICAL_DEVICE'][keyof Constants['PHYSICAL_DEVICE']];

/** The result of taking a photo or recording a video. */
export type CameraResponse<Data> =
  | { status: Constants['RESPONSE_STATUS']['SUCCESS']; data: Data }
  | { status: Constants['RESPONSE_STATUS']['ERROR']; error: { code: string; message: string } };
