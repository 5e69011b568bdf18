import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type { CheckIn } from '@/feature/schedule/checkInHistory/types';
import type { ClubDay, ClubOccupancy } from '@/feature/schedule/club/types';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** The ids of each user's favourite clubs, by user id. */
    favoriteClubs: Record<number, number[]>;
    /** The occupancy by location id. */
    occupancy: Record<number, ClubOccupancy>;
    /** The check-ins by user id, the newest first. */
    checkIns: Record<number, CheckIn[]>;
  }
}

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
const hours = (openTime: string, closeTime: string) => ({ openTime, closeTime });

/** Opening hours, starting with Sunday, when the smaller clubs are closed. */
const weekOf = (isLarge: boolean): ClubDay[] =>
  weekdays.map((weekDay, day) => {
    if (day === 0) return isLarge ? { weekDay, ...hours('08:00', '20:00') } : { weekDay, isClose: true };
    return { weekDay, ...(day === 6 ? hours('07:00', '21:00') : hours(isLarge ? '05:30' : '06:30', '23:30')) };
  });

/** Returns three visits a week. Some of them are in the other club. */
const visits = (clubs: string[]): CheckIn[] =>
  Array.from({ length: 120 }, (_, ago) => dayjs().startOf('day').subtract(ago, 'day'))
    .filter((day) => [1, 3, 6].includes(day.day()))
    .map((day, index) => ({
      checkinDateTimeUtc: convertToUtc(day.hour(day.day() === 6 ? 9 : 18).minute((index * 17) % 60)),
      location: clubs[index % 5 === 4 ? 1 : 0],
    }))
    .filter(({ checkinDateTimeUtc }) => checkinDateTimeUtc < convertToUtc(new Date()));

export const seedClubs: Seed = (business) => {
  const clubs = business.locations.filter(({ clubNo }) => clubNo);
  for (const [index, club] of clubs.entries()) {
    Object.assign(club, { phone: club.phone ?? `+1206555020${index}`, workingHours: weekOf(index < 2) });
  }
  business.occupancy = Object.fromEntries(
    clubs.map(({ id }, index) => [id, { currentOccupancy: 23 + ((index * 31) % 70), maxOccupancy: 150 - index * 10 }]),
  );
  const { clubClient, prospect } = people;
  const home = clubClient.profile.locationID ?? 0;
  business.favoriteClubs = { [clubClient.profile.id]: [home] };
  business.checkIns = {
    [clubClient.profile.id]: visits(clubs.map(({ name }) => name)),
    [prospect.profile.id]: [],
  };
};
