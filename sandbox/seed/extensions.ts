/*
 * Switches on an extension with one tab for group 20 and fills in the rewards data. It changes an
 * existing group, so the groups must be seeded first.
 */
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** The data of the rewards partner: the tokens, and the points and offers of the members. */
    rewards: {
      tokens: Map<string, number>;
      earned: Record<number, { what: string; daysAgo: number; points: number }[]>;
      offers: { id: string; what: string; points: number }[];
    };
  }
}

export const seedExtensions: Seed = (business) => {
  const club = business.groups[20];
  // The spread keeps the club's other add-ons, but replaces any earlier list of extensions.
  club.addons = { ...club.addons, extensions: [{ id: 'perkville', tabs: ['Rewards.Points'] }] };
  // The points under 21 add up to 1240, enough for the first two offers but not the third.
  business.rewards = {
    tokens: new Map(),
    earned: {
      21: [
        { what: 'Morning cycling class', daysAgo: 1, points: 40 },
        { what: 'Recommended a friend', daysAgo: 4, points: 500 },
        { what: 'Four visits in a week', daysAgo: 6, points: 120 },
        { what: 'Strength basics class', daysAgo: 9, points: 40 },
        { what: 'First year as a member', daysAgo: 16, points: 540 },
      ],
      22: [{ what: 'First visit', daysAgo: 2, points: 50 }],
    },
    offers: [
      { id: 'smoothie', what: 'A smoothie at the bar', points: 250 },
      { id: 'towel', what: 'Harbour Club towel', points: 900 },
      { id: 'massage', what: 'Half an hour of massage', points: 2500 },
    ],
  };
};
