/*
 * Adds accounts that have just been created, each with the account itself, a profile, settings,
 * its business and an entry in `newcomers`. That last entry is what makes `hasWatch` in
 * healthData.ts deny them health data.
 */
import { ClientRole, userTypes } from '@/common/user/types';
import type { Account } from '../accounts';
import type { Seed } from '../business';

type Newcomer = Pick<Account, 'id' | 'key' | 'groupID'> & Partial<Account> & { name: string; about: string };

/** Users with new accounts. They have no picture and no past data. */
const newcomers: Newcomer[] = [
  { id: 41, key: 'robinAtStudio', name: 'Robin Vale', groupID: 10, about: 'Client, the same email at two businesses' },
  {
    id: 42,
    key: 'robinAtClub',
    name: 'Robin Vale',
    groupID: 20,
    about: 'Club member, the same email at two businesses',
  },
  {
    id: 43,
    key: 'newcomer',
    name: 'Nora Quist',
    groupID: 10,
    about: 'New client, has to accept the terms',
    mustAcceptTos: true,
  },
];

export const seedLogin: Seed = (business) => {
  // `name` and `about` are taken out here because the rest is spread into the account, where it
  // overrides the defaults, as with `mustAcceptTos`.
  for (const { name, about, ...newcomer } of newcomers) {
    const { id, groupID } = newcomer;
    const [firstName, lastName] = name.split(' ');
    const email = `${firstName}.${lastName}@mail.example.com`.toLowerCase();
    const isCoached = groupID === 10;
    business.accounts.push({
      label: `${name}, ${about}`,
      email,
      password: 'demo',
      accounttype: userTypes.client,
      ...newcomer,
    });
    // Business 10 gives a trainer and location 1, otherwise location 2 and a barcode: id 42 gets
    // '4200001'. Without `latestSignedIn`, `withClients` in messenger.ts treats a client as never
    // signed in.
    business.profiles[id] = {
      id,
      type: 'client',
      firstName,
      lastName,
      email,
      role: ClientRole.FullAccess,
      status: 'active',
      sex: 'female',
      birthDate: '1993-09-02',
      locationID: isCoached ? 1 : 2,
      ...(isCoached ? { trainerID: 5, trainerName: 'Tara Brook' } : { barcode: `${id}00001` }),
    };
    business.userSettings[id] = {
      unitWeight: 'lbs',
      unitDistance: 'miles',
      unitBodystat: 'inches',
      email: { newMessage: true, reminders: true, trainerUpdates: true },
    };
    business.businessOf[id] = groupID;
    business.newcomers.add(id);
  }
};
