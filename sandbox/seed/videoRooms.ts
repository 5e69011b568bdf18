import type { Seed } from '../business';
import { VideoRooms } from '../videoRooms';

/** Empty until somebody calls. */
export const seedVideoRooms: Seed = (business) => {
  business.videoRooms = new VideoRooms();
};
