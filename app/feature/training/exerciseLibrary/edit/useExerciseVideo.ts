import type { VideoFile } from '@/common/video/types';
import { strings } from '@/core/strings/strings';
import { useVideoSource } from '@/ui/camera/useVideoSource';

/**
 * Records or selects a video of an exercise. With `outlivesScreen`, `onVideo` is also called if the screen closes before the
 * video is ready.
 */
export const useExerciseVideo = (onVideo: (video: VideoFile) => void, options?: { outlivesScreen: boolean }) =>
  useVideoSource(onVideo, { ...options, limits: strings.manageExercise.limits, cameraType: 'back' });
