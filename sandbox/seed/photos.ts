import { dayjs } from '@/common/dates/dayjs';
import type { PoseName } from '@/feature/photos/types';
import { drawPerson } from '../../tools/pictures/person';
import type { Business, Seed } from '../business';

declare module '../business' {
  interface Business {
    /** The progress photos that the app has sent, by id. All others are drawn when somebody looks at them. */
    photoFiles: Record<number, Buffer>;
  }
}

export const seedPhotos: Seed = (business) => {
  business.photoFiles = {};
};

const people = [
  { skin: '#F2C6A4', hair: '#8A3F20', clothes: '#2F7F79' },
  { skin: '#A8693F', hair: '#231815', clothes: '#2A3542' },
  { skin: '#E3AC84', hair: '#2E2430', clothes: '#6D5BA8' },
];
/** The light isn't the same on every day. */
const walls = ['#DDE6EC', '#E4E3DE', '#D6E0EA'];

/** Days in which a body gets from one end of its way to the other. */
const WAY = 400;

/** How somebody looked on a day: the closer to today, the fitter. */
export const drawPhoto = ({ profiles }: Business, userID: number, date: string, pose: PoseName) => {
  const day = dayjs(date);
  const weight = Math.min(1, Math.max(0, dayjs().diff(day, 'day') / WAY));
  const look = { ...people[userID % people.length], isMale: profiles[userID]?.sex === 'male', weight };
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400"><path fill="${walls[day.month() % walls.length]}" d="M0 0h300v400H0z"/>
    <path fill="#FFF" d="M0 344h300v8H0z"/><path fill="#C2B49F" d="M0 352h300v48H0z"/>
    <ellipse cx="150" cy="378" rx="62" ry="8" opacity=".15"/>${drawPerson(pose, look)}</svg>`;
};
