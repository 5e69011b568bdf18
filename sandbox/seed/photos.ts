import { dayjs } from '@/common/dates/dayjs';
import type { PoseName } from '@/feature/progress/photos/types';
import { drawPerson } from '../../tools/pictures/person';
import type { Business, Seed } from '../business';
import { formOf } from './form';

declare module '../business' {
  interface Business {
    /** The uploaded progress photos, by id. The others are drawn on request. */
    photoFiles: Record<number, Buffer>;
  }
}

export const seedPhotos: Seed = (business) => {
  business.photoFiles = {};
};

/** Skin colours by a word in the name of the face. The first match counts. */
const skins = {
  'medium-light': '#EEBFAA',
  'medium-dark': '#966661',
  medium: '#C68D7B',
  dark: '#573739',
  light: '#FFD7C2',
};
const hairs = {
  blonde: '#E9C46E',
  red: '#E96A3C',
  white: '#E1D8EC',
  dark: '#2D1A1B',
  medium: '#593B39',
  light: '#7D4533',
};
const colorOf = (face: string, colors: Record<string, string>) =>
  colors[Object.keys(colors).find((word) => face.includes(word)) ?? 'light'];
const clothes = ['#2F7F79', '#2A3542', '#6D5BA8'];

/** The background colours, because the light differs between days. */
const walls = ['#DDE6EC', '#E4E3DE', '#D6E0EA'];

/** Draws a client's progress photo for a day. */
export const drawPhoto = ({ faces, profiles }: Business, userID: number, date: string, pose: PoseName) => {
  const day = dayjs(date);
  const weight = Math.max(0, 1 - formOf(userID, date).fitness);
  const face = faces[userID] ?? '';
  const look = {
    skin: colorOf(face, skins),
    hair: colorOf(face, hairs),
    clothes: clothes[userID % clothes.length],
    isMale: profiles[userID]?.sex === 'male',
    weight,
  };
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 400"><path fill="${walls[day.month() % walls.length]}" d="M0 0h300v400H0z"/>
    <path fill="#FFF" d="M0 344h300v8H0z"/><path fill="#C2B49F" d="M0 352h300v48H0z"/>
    <ellipse cx="150" cy="378" rx="62" ry="8" opacity=".15"/>${drawPerson(pose, look)}</svg>`;
};
