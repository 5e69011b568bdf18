import type { Campaign } from '@/feature/signIn/prospectSignUp/types';
import type { Business, Seed } from '../business';

declare module '../business' {
  interface Business {
    /** The sign-up for guests. Guests can choose all clubs of this business that have a number in the club system. */
    guestSignUp: {
      groupID: number;
      isOffered: boolean;
      /** Guests can use the app. */
      isAppEnabled: boolean;
      /** The keys of the guest links, by email address. */
      linkKeys: Record<string, string>;
      campaigns: Campaign[];
    };
  }
}

const club = (
  id: number,
  clubNo: number,
  name: string,
  address: [address1: string, city: string, zipCode: string],
  [lat, lng]: [number, number],
): Business['locations'][number] => ({
  id,
  groupID: 20,
  clubNo,
  name: `Harbour Club ${name}`,
  type: 'physical',
  isActive: true,
  address1: address[0],
  city: address[1],
  zipCode: address[2],
  state: 'WA',
  country: 'United States',
  lat,
  lng,
});

export const seedProspectSignUp: Seed = (business) => {
  business.locations.push(
    club(11, 773, 'Lighthouse Point', ['9 Beacon Road', 'Port Alder', '98105'], [47.6612, -122.3921]),
    club(12, 774, 'Cedar Mill', ['560 Mill Creek Avenue', 'Cedar Mill', '98052'], [47.674, -122.1215]),
    club(13, 775, 'South Bay', ['77 Ferry Street', 'South Bay', '98402'], [47.2529, -122.4443]),
    club(14, 776, 'Hillcrest', ['1204 Summit Drive', 'Hillcrest', '98004'], [47.6101, -122.2015]),
  );
  business.guestSignUp = {
    groupID: 20,
    isOffered: true,
    isAppEnabled: true,
    linkKeys: { 'nora.lake@mail.example.com': 'harbour-7421' },
    campaigns: [
      { id: 41, name: 'A friend is a member' },
      { id: 42, name: 'I walked past the club' },
      { id: 43, name: 'Search on the web' },
      { id: 44, name: 'Social media' },
    ],
  };
};
