/*
 * Fills the business with its groups, profiles, settings and sign-in accounts, all derived from
 * the shared test people. One deep copy feeds the profiles and settings, so both keep the original
 * ids as keys, and the accounts are built from the same copy.
 */
import type { GroupSettings } from '@/common/group/types';
import { accountTypeOf, businesses, type Person, people } from '@/common/testing/people';
import type { UserProfile, UserSettings } from '@/common/user/types';
import type { Business, Seed } from '../business';

declare module '../business' {
  interface Business {
    /** The settings of the businesses, by business id. */
    groups: Record<number, GroupSettings>;
    profiles: Record<number, UserProfile & { id: number }>;
    userSettings: Record<number, UserSettings>;
  }
}

/**
 * The key type demands a label for each test person, so adding one there without a label here
 * fails type checking.
 */
const labels: Record<keyof typeof people, string> = {
  owner: 'Owner',
  administrator: 'Administrator',
  manager: 'Manager',
  sharedTrainer: 'Shared trainer',
  trainer: 'Trainer',
  frontDesk: 'Front desk',
  groupInstructor: 'Group instructor',
  fullClient: 'Client',
  basicClient: 'Basic member',
  clubClient: 'Club member (redesigned look)',
  prospect: 'Guest of the club (redesigned look)',
  lightAppClient: 'Member with the light app',
};

export const seedPeople: Seed = (business: Business) => {
  // Cloned because seeds and requests change these objects in place; without the copy, changes
  // would leak into the imported `people` and survive a new seeding.
  const copy: Record<string, Person> = structuredClone(people);
  const everyone = Object.entries(copy);
  business.groups = Object.fromEntries(Object.values(structuredClone(businesses)).map((group) => [group.id, group]));
  business.profiles = Object.fromEntries(everyone.map(([, { profile }]) => [profile.id, profile]));
  business.userSettings = Object.fromEntries(everyone.map(([, { profile, settings }]) => [profile.id, settings]));
  business.accounts = everyone.map(([key, person]) => ({
    id: person.profile.id,
    key,
    label: `${person.profile.firstName} ${person.profile.lastName}, ${labels[key as keyof typeof people]}`,
    email: `${person.profile.firstName?.toLowerCase()}@${person.business.subdomain}.example.com`,
    password: 'demo',
    groupID: person.business.id ?? 0,
    accounttype: accountTypeOf(person),
  }));
};
