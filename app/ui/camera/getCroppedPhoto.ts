/*
 * Crops a photo to a square and wraps the outcome in a response, so callers check `status` instead
 * of catching errors.
 */
import { cropToSquare } from '@/platform/camera/cropToSquare';
import type { Photo } from '@/platform/camera/types';
import { CameraConstants, type CameraResponse } from '@/ui/camera/cameraConstants';

const { ERROR_CODE, RESPONSE_STATUS } = CameraConstants;

/** The middle of a photo, as a square. Never rejects. */
export const getCroppedPhoto = async <Taken extends Photo>(photo: Taken): Promise<CameraResponse<Taken>> => {
  try {
    // The crop's fields are spread last so that they replace the photo's fields of the same name.
    // Without `await` inside the `try`, a failed crop would get past the `catch`.
    return { status: RESPONSE_STATUS.SUCCESS, data: { ...photo, ...(await cropToSquare(photo.path)) } };
  } catch (error) {
    // Any value can be thrown, so one that isn't an `Error` gets a fixed text.
    const message = error instanceof Error ? error.message : 'Camera image cropper error';
    return { status: RESPONSE_STATUS.ERROR, error: { code: ERROR_CODE.UNKNOWN, message } };
  }
};
