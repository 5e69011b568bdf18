import { CameraConstants, type PhysicalDevice } from '@/ui/camera/cameraConstants';

/** Since the iPhone 14, the default lens can't focus on something as close as a barcode. */
export const getScannerLens = (modelId: string): PhysicalDevice[] | undefined => {
  const [, major, minor] = (/iPhone(\d+),(\d+)/.exec(modelId) ?? []).map(Number);
  const isNear = major > 14 || (major === 14 && minor >= 7);
  return isNear ? [CameraConstants.PHYSICAL_DEVICE.ULTRA_WIDE_ANGLE] : undefined;
};
