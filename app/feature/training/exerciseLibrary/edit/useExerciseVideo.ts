import type { VideoFile } from '@/common/video/types';
import { strings } from '@/core/strings/strings';
import { useVideoSource } from '@/ui/camera/useVideoSource';

/**
 * Lets the user record or select a video for an exercise, and passes it to `onVideo`. With `outlivesScreen`, this
 * happens even if the screen closes before the video is ready.
 */
export const useExerciseVideo = (onVideo: (video: VideoFile) => void, options?: { outlivesScreen: boolean }) =>
  useVideoSource(onVideo, { ...options, limits: strings.manageExercise.limits, cameraType: 'back' });
