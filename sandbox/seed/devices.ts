import type { Seed } from '../business';
import type { Device } from '../pushes';

declare module '../business' {
  interface Business {
    /** The registered phones, by push token. */
    devices: Map<string, Device>;
  }
}

export const seedDevices: Seed = (business) => {
  business.devices = new Map();
};
