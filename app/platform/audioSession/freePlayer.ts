import type { AudioPlayer } from 'expo-audio';

/**
 * Stops a player and frees it; it can't be used afterwards. A phone allows an app about forty players, and `remove` alone frees
 * none. Android gives the audio focus back when a player is paused, not when it is released.
 */
export const freePlayer = (player: AudioPlayer) => {
  player.pause();
  player.remove();
  player.release();
};
