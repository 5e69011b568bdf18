/*
 * Builds the users of the sandbox and the records kept about them. `seedUser` first extends the
 * profiles of the demo accounts, then adds the club's coach, and finally runs each row of
 * `clients` through `addClient`. All of them pass through `complete`, which draws a picture and
 * derives contact details from the name and id. `addClient` and `addTrainer` can also be called
 * later for new people. Accounts, profiles, user settings, files and uploads must exist before the
 * seed runs, and seeds that read `businessOf` or `newcomers` must come after it.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { type PersonKey, people } from '@/common/testing/people';
import type { DashTile } from '@/common/user/requests/types';
import { ClientRole, type Consultation, StaffRole, type UserProfile, type UserSettings } from '@/common/user/types';
import type { UserTag } from '@/feature/people/clients/types/tags';
import type { Business, Seed } from '../business';
import { portrait } from '../portrait';
import { fileAddress } from './files';
import { lot } from './form';

declare module '../business' {
  // Clients are spread over several of these records, so adding one by hand means filling
  // `profiles`, `businessOf`, `userSettings` and `faces` together, as `addClient` does.
  interface Business {
    /** The business of each user. This field and the following ones are by user id. */
    businessOf: Record<number, number>;
    /** New clients, also those added since the start. No past data is generated for them. */
    newcomers: Set<number>;
    consultations: Record<number, Consultation>;
    /** The name of the drawing for each user's profile picture. */
    faces: Record<number, string>;
    /** The tiles that clients have selected for their dashboards. */
    dashTiles: Record<number, DashTile[]>;
    referralCredit: Record<number, number>;
    /** The notification settings, by thread id. */
    threadNotifications: Record<number, Record<string, unknown>>;
    /** The tags that the business has created. */
    userTags: UserTag[];
    /** The emails that the server has sent, the oldest first. */
    emails: { to: string; about: string }[];
  }
}

const { FullAccess, FullAccessWithOneWayMessage, Offline, Basic } = ClientRole;
const { owner, administrator, manager, sharedTrainer, trainer } = people;
/**
 * The names take their ids by position, so both lists must keep the same order. The rows below use
 * them as trainer ids.
 */
const [olive, adam, maya, sam, tara] = [owner, administrator, manager, sharedTrainer, trainer].map(
  ({ profile }) => profile.id,
);
/**
 * Stands for a missing trainer in one column of the rows and for a missing sign-in in another.
 */
const nobody = undefined;

/**
 * The columns are read by position in `addClient`. To give a status, the sign-in column before it
 * has to be filled, with `nobody` if there was none. Without a status the client is active.
 */
export type ClientRow = [
  id: number,
  name: string,
  face: string,
  birthDate: string,
  trainerID: number | undefined,
  role: ClientRole,
  tags: string[],
  /** `undefined` if the client has never signed in. */
  daysSinceSignIn?: number,
  status?: UserProfile['status'],
];

/** The clients of Northside Studio, the newest first. */
const clients: ClientRow[] = [
  [101, 'Amara Osei', 'woman-curly-hair-dark', '1996-02-18', tara, FullAccess, ['New'], nobody, 'pending'],
  [102, 'Jonas Weber', 'man-blonde-hair-light', '1988-07-02', tara, FullAccess, ['New'], 0],
  [103, 'Priya Nair', 'woman-medium', '1991-11-23', tara, FullAccess, ['Early bird', 'New'], 0],
  [104, 'Tom Ashby', 'man-beard-light', '1979-05-30', sam, FullAccess, [], nobody, 'pending'],
  [105, 'Lucia Romero', 'woman-curly-hair-light', '1994-01-09', tara, FullAccess, ['Marathon'], 1],
  [106, 'Daniel Okoro', 'man-curly-hair-dark', '1985-09-14', tara, FullAccess, ['Strength'], 0],
  [107, 'Hannah Berg', 'woman-blonde-hair-light', '1999-03-27', sam, FullAccess, ['Early bird'], 2],
  [108, 'Yusuf Demir', 'man-beard-medium', '1990-12-05', tara, FullAccessWithOneWayMessage, ['Knee'], 3],
  [109, 'Grace Lindqvist', 'old-woman-light', '1951-06-11', tara, Offline, ['Back', 'Mobility'], 21],
  [110, 'Mateo Vargas', 'man-medium', '1997-08-19', sam, FullAccess, ['Strength'], 1],
  [111, 'Leila Haddad', 'woman-with-headscarf-medium-light', '1987-04-03', tara, FullAccess, ['Postnatal'], 0],
  [112, 'Oliver Quinn', 'man-red-hair-light', '1993-10-28', nobody, Basic, [], 6],
  [113, 'Mei Tanaka', 'woman-light', '1989-02-14', tara, FullAccess, ['Early bird', 'Marathon'], 1],
  [114, 'Samuel Adeyemi', 'man-bald-dark', '1974-11-08', maya, FullAccess, ['Blood pressure'], 4],
  [115, 'Freya Dahl', 'woman-red-hair-light', '2001-07-21', tara, FullAccess, ['Student'], 2],
  [116, 'Victor Lang', 'old-man-light', '1948-03-16', sam, Offline, ['Mobility'], nobody],
  [117, 'Nadia Petrova', 'woman-white-hair-light', '1962-09-25', olive, FullAccess, ['Back'], 5],
  [118, 'Ethan Cole', 'person-blonde-hair-medium-light', '1995-05-12', nobody, Basic, ['Student'], 9],
  [119, 'Isabel Moreau', 'woman-curly-hair-medium', '1992-12-30', tara, FullAccess, ['Marathon'], 0],
  [120, 'Arjun Singh', 'man-wearing-turban-medium', '1983-01-22', sam, FullAccess, ['Strength', 'Shoulder'], 1],
  [121, 'Chloe Barnes', 'woman-medium-dark', '1998-06-07', tara, FullAccessWithOneWayMessage, [], 12],
  [122, 'Henry Walsh', 'man-white-hair-light', '1957-08-04', olive, FullAccess, ['Blood pressure'], 3],
  [123, 'Zoe Papadakis', 'woman-light', '1990-10-17', adam, FullAccess, ['Early bird'], 2],
  [124, 'Marcus Bell', 'man-medium-dark', '1986-02-26', nobody, Basic, [], 15],
  [125, 'Sofia Lindgren', 'woman-blonde-hair-medium-light', '1984-05-19', maya, FullAccess, ['Postnatal'], 1],
  [126, 'Ravi Menon', 'man-beard-medium', '1981-07-13', tara, FullAccess, ['Knee', 'Strength'], 0],
  [127, 'Emma Fairley', 'woman-red-hair-medium-light', '1977-11-01', nobody, Basic, [], 30],
  [128, 'Noah Fischer', 'man-light', '2000-04-24', sam, FullAccess, ['Student'], 4],
  [129, 'Carla Mendes', 'woman-curly-hair-medium-dark', '1969-12-12', tara, FullAccess, [], 95, 'deactivated'],
  [130, 'Peter Novak', 'man-curly-hair-light', '1972-03-09', olive, FullAccess, [], 210, 'deactivated'],
];

/**
 * The type demands a face for each key of `people`, so a new demo person without one fails to
 * compile.
 */
const faces: Record<PersonKey, string> = {
  owner: 'woman-white-hair-light',
  administrator: 'man-beard-medium-light',
  manager: 'woman-curly-hair-medium-dark',
  sharedTrainer: 'man-medium-dark',
  trainer: 'woman-red-hair-light',
  frontDesk: 'man-blonde-hair-light',
  groupInstructor: 'woman-medium',
  fullClient: 'woman-blonde-hair-medium-light',
  basicClient: 'man-beard-light',
  clubClient: 'woman-curly-hair-medium',
  prospect: 'man-red-hair-light',
  lightAppClient: 'woman-medium-dark',
};

/** Returns a time in the past. Different users get different times of the day. */
const daysAgo = (days: number, person = 0) =>
  convertToUtc(
    dayjs()
      .subtract(days, 'day')
      .subtract(days * 37 + 2 + ((person * 53) % 170), 'minute'),
  );

/** The coach of the club's members. She has no demo account. */
const coach: UserProfile & { id: number } = {
  id: 23,
  type: 'trainer',
  firstName: 'Nina',
  lastName: 'Ward',
  role: StaffRole.Trainer,
  status: 'active',
  locationID: 2,
};

/** Returns a client's default permissions. */
export const settingsFor = (role: UserProfile['role']): UserProfile['settings'] => ({
  enableSignin: role !== Offline,
  enableMessage: role === FullAccess,
  trainingPlanVisibleDay: 14,
});
/**
 * Without a trainer the `trainerID` stays `undefined`. The same id is also kept in the profile,
 * and both have to change together.
 */
export const newSettings = (trainerID?: number): UserSettings => ({
  unitWeight: 'lbs',
  unitDistance: 'miles',
  unitBodystat: 'inches',
  email: { newMessage: true, reminders: true, trainerUpdates: true },
  trainerID,
});

/** Completes a profile with generated details. They differ between users, and are the same at each start. */
const complete = (business: Business, profile: UserProfile & { id: number }, face: string) => {
  // Changes the given profile in place, so callers pass the object that is stored in
  // `business.profiles`.
  const { id, firstName = '', lastName = '', role } = profile;
  business.faces[id] = face;
  business.files.push({
    type: 'image/png',
    // A getter, so the picture is drawn when the file is read and not for each user at the start.
    get content() {
      return portrait(face, id);
    },
    modified: Date.now(),
    data: { attachTo: id, attachType: 'profileIcon' },
  });
  // The address uses the file's position counted from 1, so this has to follow the `push`
  // directly.
  profile.profileIconUrl = fileAddress(business.files.length);
  profile.profileName = `${firstName}${lastName}`;
  // Offline clients don't sign in, so they need no email address.
  if (role !== Offline) profile.email ??= `${firstName}.${lastName}@mail.example.com`.toLowerCase();
  // Client 101 gets 1000 + 3737 = 4737 as the last four digits. `slice` keeps it at four digits
  // when larger ids bring the sum above 9999.
  profile.phone = `206-555-${String(1000 + id * 37).slice(-4)}`;
  profile.city = 'Port Alder';
  profile.country = 'United States';
  profile.locationID ??= 1;
  profile.referralCode = `${firstName.toUpperCase()}${id}`;
  // What follows applies to clients only. Trainers and other staff keep the settings they have.
  if (profile.type !== 'client') return;
  // Adds 0 to 16 to a base: client 101 gets 158 + 16 = 174, and client 102 gets 171 + 0 = 171. A
  // profile without a sex uses the higher base.
  profile.height = (profile.sex === 'female' ? 158 : 171) + (id % 17);
  profile.activeLevel = role === Offline ? 'lightlyActive' : 'moderatelyActive';
  profile.settings = settingsFor(role);
  profile.waterUnit = 'ml';
};

/** Returns the tags that the server assigns automatically. */
const systemTagsOf = (id: number, { status, birthDate = '', latestSignedIn = '', setup }: UserProfile) => {
  // Pending and deactivated clients get no automatic tags, whatever their dates say.
  if (status !== 'active') return [];
  // Moves the birth date into the current year and counts the days from the start of today: 0 is a
  // birthday today, and 6 is the last day that still gets the tag.
  const birthday = dayjs(birthDate).year(dayjs().year()).diff(dayjs().startOf('day'), 'day');
  // The dates are compared as text, so the profile must hold them in the format that `daysAgo`
  // returns. The `lot` calls differ in their second argument, which gives each tag its own draw
  // for the same client.
  const facts: Record<string, boolean> = {
    newClient: (setup?.joinedDate ?? '') > daysAgo(30),
    birthday: birthday >= 0 && birthday < 7,
    inactive: latestSignedIn < daysAgo(14),
    missedWorkouts: lot(id, 21) < 0.15,
    phaseEnding: lot(id, 22) < 0.1,
    noMealPlan: lot(id, 23) < 0.3,
    missedNutritionGoal: lot(id, 24) < 0.15,
    awaitingReply: lot(id, 25) < 0.1,
    noRecentMessage: latestSignedIn < daysAgo(10),
  };
  // The keys of `facts` are the tag names themselves, so renaming one changes the tag that clients
  // carry.
  return Object.keys(facts).filter((tag) => facts[tag]);
};

/** Adds a client to Northside Studio. */
export const addClient = (
  business: Business,
  [id, name, face, birthDate, trainerID, role, tags, daysSinceSignIn, status = 'active']: ClientRow,
  daysSinceJoining: number,
) => {
  // Only the first two words are used, so a name needs exactly one space to be kept whole.
  const [firstName, lastName] = name.split(' ');
  // A sign-in 0 days ago counts, because the check is for `undefined`: client 102 signed in 2 +
  // (5406 % 170) = 138 minutes ago. Ids divisible by four, such as 104, belong to location 4, the
  // others to location 1.
  const profile: UserProfile & { id: number } = {
    id,
    type: 'client',
    firstName,
    lastName,
    sex: face.includes('woman') ? 'female' : 'male',
    birthDate,
    trainerID,
    role,
    status,
    locationID: id % 4 === 0 ? 4 : 1,
    setup: { joinedDate: daysAgo(daysSinceJoining) },
    ...(daysSinceSignIn !== undefined && { latestSignedIn: daysAgo(daysSinceSignIn, id) }),
  };
  // Set after the profile is built, because the automatic tags are derived from its status, birth
  // date, sign-in and joining date.
  profile.tags = { user: tags, system: systemTagsOf(id, profile) };
  business.profiles[id] = profile;
  business.businessOf[id] = 10;
  business.userSettings[id] = newSettings(trainerID);
  complete(business, profile, face);
};

/**
 * The trainer always joins group 10 at location 1, with metric units. An existing profile or
 * settings under the same id would be replaced, so the id must be free.
 */
export const addTrainer = (business: Business, id: number, name: string, face: string, role: StaffRole) => {
  const [firstName, lastName] = name.split(' ');
  business.profiles[id] = { id, type: 'trainer', firstName, lastName, role, status: 'active', locationID: 1 };
  business.businessOf[id] = 10;
  business.userSettings[id] = { unitWeight: 'kg', unitDistance: 'km', unitBodystat: 'cm' };
  complete(business, business.profiles[id], face);
};

/**
 * Client rows refer to these by name, not by id. Each tag used in the rows is listed here, so a
 * renamed tag has to change in both places.
 */
const ownTags = [
  'New',
  'Early bird',
  'Marathon',
  'Strength',
  'Mobility',
  'Knee',
  'Back',
  'Shoulder',
  'Blood pressure',
  'Postnatal',
  'Student',
];

/** Adds the clients of the studio's trainers who have no demo account. */
export const seedUser: Seed = (business) => {
  // Covers the demo accounts only. The coach and the clients are entered further down, when they
  // are added.
  business.businessOf = Object.fromEntries(business.accounts.map(({ id, groupID }) => [id, groupID]));
  business.faces = {};
  // Starts empty, and `addClient` doesn't add to it. Whoever creates a client without a past has
  // to enter the id here.
  business.newcomers = new Set();
  for (const { id, key, email } of business.accounts) {
    const profile = business.profiles[id];
    // Runs before `complete`, which fills in an email address only where none is set, so the
    // account's own address stays. The last sign-in is 0 to 2 days ago, depending on the id.
    Object.assign(profile, { email, latestSignedIn: daysAgo(id % 3, id), setup: { joinedDate: daysAgo(400 + id) } });
    complete(business, profile, faces[key as PersonKey]);
    const notification = { newMessage: true, comment: true, appointment: true, clientPersonalBest: true };
    // Adds the notification settings and keeps the units and other choices that the account
    // already had.
    business.userSettings[id] = { ...business.userSettings[id], notification };
  }
  // `attachTo` holds the user's id and `id` is the new file, so the profile simply points to the
  // new picture. The generated one stays in `files`.
  business.uploads.profileIcon = ({ id, data }) => {
    business.profiles[Number(data.attachTo)].profileIconUrl = fileAddress(id);
  };
  business.profiles[tara].certificates = ['Personal trainer', 'First aid'];
  // A copy, because `complete` writes into the profile and would otherwise change the `coach`
  // constant.
  business.profiles[coach.id] = { ...coach };
  business.businessOf[coach.id] = 20;
  business.userSettings[coach.id] = { unitWeight: 'lbs', unitDistance: 'miles', unitBodystat: 'inches' };
  complete(business, business.profiles[coach.id], 'woman-medium-light');
  for (const [{ profile }, trainerID] of [
    [people.basicClient, tara],
    [people.clubClient, coach.id],
  ] as const) {
    // The trainer is written to both the profile and the settings. `programsOf` reads the one in
    // the profile, so without it these clients would have no programs.
    business.profiles[profile.id].trainerID = trainerID;
    business.userSettings[profile.id].trainerID = trainerID;
  }

  business.userTags = ownTags.map((name, index) => ({ id: index + 1, name }));
  // Joining dates go back 19 days per row: the second client joined 21 days ago and still counts
  // as new, the third joined 40 days ago and doesn't. This keeps the list in order, the newest
  // first.
  for (const [index, row] of clients.entries()) addClient(business, row, 2 + index * 19);

  // Only these two clients have filled in a consultation. For the others the lookup gives
  // `undefined`.
  business.consultations = {
    [people.fullClient.profile.id]: {
      goal: 'Run ten kilometres by the summer',
      experience: 'Danced until school ended, little since',
      injuries: 'Left ankle, sprained last winter',
      medication: 'None',
      availability: 'Mornings before nine, Saturdays',
      daysPerWeek: 3,
    },
    101: { goal: 'Feel strong again after a year at the desk', injuries: '', daysPerWeek: 2 },
  };
  // Starts without entries, so a client who hasn't selected tiles has no list here, not an empty
  // one.
  business.dashTiles = {};
  business.referralCredit = { [olive]: 120, [tara]: 40, [people.clubClient.profile.id]: 25 };
  business.threadNotifications = {};
  business.emails = [];
};
