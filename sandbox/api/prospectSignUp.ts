/*
 * Lets a guest find a club, read its terms and sign up for a trial pass, and later reports on or
 * removes that guest. Handlers wrapped by `open` run without an account, while the last two work
 * on the signed-in one. Clubs travel as a text key: the location list hands it out, and `findClub`
 * turns it back into a location or refuses. A sign-up writes the same new id into several
 * collections of the shared `business` object, so they have to stay in step.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { ClientRole, userTypes } from '@/common/user/types';
import { prospectSignUpPaths as paths } from '@/feature/signIn/prospectSignUp/paths';
import type { UserDescription } from '@/feature/signIn/prospectSignUp/service';
import type { ClubTerm, ProspectLocation } from '@/feature/signIn/prospectSignUp/types';
import { type Api, type Call, Refusal } from '../api';
import type { Business } from '../business';
import { guestOfClub } from '../seed/clubMembers';

type Place = Business['locations'][number];
type Address = Pick<ProspectLocation, 'address1' | 'city' | 'zipCode' | 'state' | 'country'>;

/**
 * A location with `clubNo` 12 gets the key `HC-12`. Both the answers and the lookup in `findClub`
 * build the key here, so a change applies to both sides at once.
 */
const keyOf = ({ clubNo }: Place) => `HC-${clubNo}`;
/**
 * Locations without a `clubNo` are left out, because no usable key can be built for them.
 */
const clubsOf = ({ locations, guestSignUp }: Business) =>
  locations.filter(({ groupID, clubNo }) => groupID === guestSignUp.groupID && clubNo);
const findClub = (business: Business, externalApplicationID: string) => {
  const club = clubsOf(business).find((one) => keyOf(one) === externalApplicationID);
  if (!club) throw new Refusal(404, 'This club is not known', 404);
  return club;
};

const EARTH_RADIUS_MILES = 3959;
const radians = (degrees: number) => (degrees * Math.PI) / 180;
/** Returns the distance in miles, with one decimal place. */
const distanceBetween = (lat: number, lng: number, club: Place) => {
  // Treats the surface as flat, which is good enough for short distances. A degree of longitude
  // gets shorter towards the poles, so it is scaled by the cosine of the mean latitude. Two points
  // one degree of latitude apart on the same longitude give 0.01745 * 3959, which is 69.1 miles.
  const x = radians(club.lng - lng) * Math.cos(radians((club.lat + lat) / 2));
  return Math.round(Math.hypot(x, radians(club.lat - lat)) * EARTH_RADIUS_MILES * 10) / 10;
};

const toAnswer = (club: Place, latlng?: string): ProspectLocation => {
  const { id, name = '', address1, city, zipCode, state, country } = club as Place & Address;
  // The text '40.5,-74' becomes the numbers 40.5 and -74. Without `latlng`, both stay undefined
  // and the answer has no `distance`.
  const [lat, lng] = latlng?.split(',').map(Number) ?? [];
  return {
    locationID: id,
    externalApplicationID: keyOf(club),
    locationName: name,
    address1,
    city,
    zipCode,
    state,
    country,
    ...(latlng && { distance: distanceBetween(lat, lng, club) }),
  };
};

const termsOf = ({ name }: Place): ClubTerm[] => [
  {
    Term: `<h2>Guest pass of ${name}</h2><p>Your pass is valid for seven days from your first visit. Bring an identity card to the front desk.</p>`,
  },
  {
    Term: '<h3>In the club</h3><p>Guests train at their own risk and follow the house rules. Lockers are emptied every night.</p>',
  },
];

const signUp = (business: Business, { externalApplicationID, email, ...guest }: UserDescription) => {
  // Both refusals come before the first write, so a refused sign-up leaves the business unchanged.
  const { id: locationID, groupID } = findClub(business, externalApplicationID);
  if (business.accounts.some((account) => account.email === email.toLowerCase())) {
    throw new Refusal(406, 'This email is already being used.', 406);
  }
  // Takes the highest profile id plus one: ids 3 and 8 give 9. Object keys are strings, hence the
  // conversion. There must be at least one profile, because the maximum of nothing is -Infinity.
  const id = Math.max(...Object.keys(business.profiles).map(Number)) + 1;
  business.newcomers.add(id);
  business.profiles[id] = {
    id,
    type: 'client',
    role: ClientRole.Basic,
    status: 'active',
    firstName: guest.firstName,
    lastName: guest.lastName,
    email,
    phone: guest.phone,
    locationID,
    prospect: { daysRemaining: 7, visitsRemaining: 3 },
    setup: { joinedDate: convertToUtc(new Date()) },
  };
  business.userSettings[id] = { unitWeight: 'lbs', unitDistance: 'miles', unitBodystat: 'inches', email: {} };
  business.businessOf[id] = groupID;
  // The deep copy gives the guest nested objects of their own. With a shared template, changing
  // one guest's membership would change that of the others.
  business.clubMembers[id] = { ...structuredClone(guestOfClub), memberId: `M${id}` };
  // The account stores the email in lower case because the duplicate check above compares it that
  // way. The profile keeps the spelling that was typed.
  business.accounts.push({
    id,
    key: `guest${id}`,
    label: `${guest.firstName} ${guest.lastName}, Guest`,
    email: email.toLowerCase(),
    password: 'demo',
    groupID,
    accounttype: userTypes.client,
  });
  business.emails.push({ to: email, about: 'guest pass' });
};

/**
 * The handler's type has no `account`, so an open route that tries to read one doesn't compile.
 */
const open = (handle: (call: Omit<Call, 'account'>) => unknown) => ({ open: true as const, handle });

export const prospectSignUpApi: Api = {
  [paths.checkStatus]: open(({ business: { groups, guestSignUp } }) => ({
    prospectSignupEnabled: guestSignUp.isOffered,
    featurePreset: groups[guestSignUp.groupID].addons?.featurePreset,
  })),
  [paths.verifyEmail]: open(({ business, body }) => {
    if (business.guestSignUp.linkKeys[body.email] !== body.authKey)
      throw new Refusal(403, 'This link has expired', 403);
  }),
  [paths.getLocations]: open(({ business, body: { latlng } }) => {
    // `clubsOf` and `map` build new arrays, so the sort below doesn't reorder the locations of the
    // business. Without `latlng`, each comparison gives 0 and the original order stays.
    const locations = clubsOf(business).map((club) => toAnswer(club, latlng));
    return {
      distanceUnitName: 'miles',
      locations: locations.sort((one, other) => (one.distance ?? 0) - (other.distance ?? 0)),
    };
  }),
  [paths.getCampaigns]: open(({ business, body }) => {
    // The result isn't needed. The call is here to refuse an unknown club, as the campaigns don't
    // depend on the club.
    findClub(business, body.externalApplicationID);
    return { campaigns: business.guestSignUp.campaigns };
  }),
  [paths.getTerms]: open(({ business, body }) => ({ terms: termsOf(findClub(business, body.externalApplicationID)) })),
  [paths.submitUserDescription]: open(({ business, body }) => signUp(business, body)),

  // A profile without `prospect` counts as having 0 days left, so it is reported as expired.
  [paths.checkExpired]: ({ business, account }) => ({
    isProspectExpired: (business.profiles[account.id].prospect?.daysRemaining ?? 0) <= 0,
    isProspectInAppExperienceEnabled: business.guestSignUp.isAppEnabled,
    isConvertProspectToMemberEnabled: business.groups[account.groupID].addons?.xol?.convertProspectEnabled === true,
  }),
  [paths.deleteProspect]: ({ business, account }) => {
    // Once the account is gone, its email can be used for a new sign-up, because `signUp` looks
    // for duplicates in the accounts.
    business.accounts = business.accounts.filter(({ id }) => id !== account.id);
    delete business.profiles[account.id];
  },
};
