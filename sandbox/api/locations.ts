/*
 * Looks up a location by its ID and returns it whole or as a club of the club system. Both
 * handlers go through `find`, so they share its 404.
 */
import { extensionPaths } from '@/common/extensions/paths';
import { locationPaths } from '@/common/locations/paths';
import { type Api, type Call, Refusal } from '../api';

const find = ({ business, account }: Call, id: unknown) => {
  // A location of another group counts as unknown.
  const location = business.locations.find((one) => one.id === id && one.groupID === account.groupID);
  if (!location) throw new Refusal(404, 'This location is not known', 404);
  return location;
};

export const locationsApi: Api = {
  [locationPaths.get]: (call) => find(call, call.body.id),
  [extensionPaths.getJxUserClub]: (call) => {
    const { clubNo, name, groupID } = find(call, call.body.locationID);
    if (!clubNo) throw new Refusal(404, 'This location is not in the club system', 404);
    return { clubNo, clubName: name, groupID, groupName: call.business.groups[groupID].groupName };
  },
};
