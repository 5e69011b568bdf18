import type { AudioPlayer } from 'expo-audio';

/**
 * A phone has some forty players for an app, and `remove` alone frees none. Android gives the sound back when a player is
 * paused, not when it is released. A freed one takes no more calls.
 */
export const freePlayer = (player: AudioPlayer) => {
  player.pause();
  player.remove();
  player.release();
};
