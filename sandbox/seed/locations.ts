import type { BusinessLocation } from '@/common/user/types';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    locations: Location[];
  }
}

/** A location of a business. The clubs of the parent company also have a number in its club system. */
type Location = BusinessLocation & { groupID: number; clubNo?: number; lat: number; lng: number };

const place = (groupID: number, id: number, name: string, address1: string, lat: number, lng: number) => ({
  id,
  groupID,
  name,
  type: 'physical' as const,
  isActive: true,
  address1,
  city: 'Port Alder',
  state: 'WA',
  zipCode: `98${id}41`,
  country: 'United States',
  phone: `+1206555010${id}`,
  lat,
  lng,
});

/** The club of the demo members. */
export const eastPier = place(20, 2, 'Harbour Club East Pier', '200 East Pier', 47.6045, -122.3401);

export const seedLocations: Seed = (business) => {
  business.locations = [
    place(10, 1, 'Northside Studio', '18 Elm Street', 47.6215, -122.3493),
    place(10, 4, 'Northside Riverside', '3 Mill Lane', 47.6102, -122.3305),
    { ...eastPier, clubNo: 771 },
    { ...place(20, 5, 'Harbour Club Old Town', '41 Market Square', 47.5989, -122.3318), clubNo: 772 },
    { ...place(30, 3, 'Corner Gym', '7 Cooper Street', 47.6311, -122.3567), clubNo: 903 },
  ];
};
