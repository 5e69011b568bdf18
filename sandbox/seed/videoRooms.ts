import type { Seed } from '../business';
import { VideoRooms } from '../videoRooms';

/** Creates the video rooms. They are empty until the first call. */
export const seedVideoRooms: Seed = (business) => {
  business.videoRooms = new VideoRooms();
};
