import type { VideoFile } from '@/common/video/types';
import { strings } from '@/core/strings/strings';
import { useVideoSource } from '@/ui/camera/useVideoSource';

/** A video of an exercise. With `outlivesScreen` it is wanted even if the screen is left before it is ready. */
export const useExerciseVideo = (onVideo: (video: VideoFile) => void, options?: { outlivesScreen: boolean }) =>
  useVideoSource(onVideo, { ...options, limits: strings.manageExercise.limits, cameraType: 'back' });
