/*
 * Narrows a taken file to a video by its `mediaType` tag, so callers need no cast.
 */
import { CONTROLS_MEDIA_TYPE, type TakenFile, type TakenVideo } from '@/ui/cameraControls/types';

export const isVideoFile = (file: TakenFile): file is TakenVideo => file.mediaType === CONTROLS_MEDIA_TYPE.VIDEO;
