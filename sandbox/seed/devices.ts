import type { Seed } from '../business';
import type { Device } from '../pushes';

declare module '../business' {
  interface Business {
    /** By push token, the phones on which the app has registered. */
    devices: Map<string, Device>;
  }
}

export const seedDevices: Seed = (business) => {
  business.devices = new Map();
};
