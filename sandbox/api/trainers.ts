/*
 * Lists the trainers of the current business for its staff, a page at a time. The profiles pass
 * through filters for business, role, location and name, and are sorted before the page is cut, so
 * `total` counts all matches.
 */
import { StaffRole } from '@/common/user/types';
import { clientPaths } from '@/feature/people/clients/paths';
import type { Trainer } from '@/feature/people/clients/types/trainers';
import { type Api, type Call, Refusal } from '../api';

type Body = { searchTerm?: string; locationID?: number; start?: number; count?: number };

export const trainersApi: Api = {
  [clientPaths.getTrainerList]: ({ business, account, body }: Call<Body>): { trainers: Trainer[]; total: number } => {
    if (business.profiles[account.id].type !== 'trainer') throw new Refusal(403, 'No privilege to see trainers', 403);
    const { searchTerm = '', locationID, start = 0, count } = body;
    // An empty search gives one empty word. It matches everyone, because each name below starts
    // with a space.
    const words = searchTerm.trim().toLowerCase().split(/\s+/);
    const trainers = Object.values(business.profiles)
      .filter(({ id, type }) => type === 'trainer' && business.businessOf[id] === account.groupID)
      // Group instructors have no clients of their own.
      .filter(({ role }) => role !== StaffRole.GroupInstructor)
      .map(({ id, firstName = '', lastName = '', profileIconUrl }) => {
        const workplaces = business.workplaces[id] ?? [];
        return { id, firstName, lastName, profileIconUrl, locations: workplaces.map((place) => ({ id: place })) };
      })
      .filter(({ locations }) => !locationID || locations.some(({ id }) => id === locationID))
      .filter(({ firstName, lastName }) => {
        // The space before each name ties a word to the start of a name: "an" finds Anna but not
        // Joan. All words must match, in whatever order.
        const name = ` ${firstName} ${lastName}`.toLowerCase();
        return words.every((word) => name.includes(` ${word}`));
      })
      .sort((one, other) => `${one.firstName} ${one.lastName}`.localeCompare(`${other.firstName} ${other.lastName}`));
    // Without a count, the page runs to the end.
    return { trainers: trainers.slice(start, count === undefined ? undefined : start + count), total: trainers.length };
  },
};
