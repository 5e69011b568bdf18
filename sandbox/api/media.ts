import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { type MealName, MealNames } from '@/common/nutrition/types';
import { type Api, Download, Refusal } from '../api';
import { drawDish } from '../dish';
import { dishes, dishOf } from '../seed/dishes';

const files = path.join(__dirname, '../files');
const read = (name: string) => readFileSync(path.join(files, name));

const draw = (content: string) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">${content}</svg>`;
  return new Resvg(svg, { fitTo: { mode: 'width', value: 400 } }).render().asPng();
};

type Look = { skin: string; hair: string; shirt: string; wall: string; hasLongHair?: boolean };
const portrait = ({ skin, hair, shirt, wall, hasLongHair }: Look) =>
  draw(`
    <rect width="100" height="100" fill="${wall}"/>
    ${hasLongHair ? `<path d="M27 74V44a23 23 0 0 1 46 0v30z" fill="${hair}"/>` : ''}
    <path d="M14 100q2-25 26-28h20q24 3 26 28z" fill="${shirt}"/>
    <path d="M42 60h16v13q-8 9-16 0z" fill="${skin}"/><path d="M42 62h16v6q-8 6-16 0z" opacity=".15"/>
    <ellipse cx="50" cy="46" rx="17" ry="20" fill="${skin}"/>
    <path d="M32 46q-3-25 18-25t18 25q-4-12-11-14-12 4-21 2-3 5-4 12z" fill="${hair}"/>
    <circle cx="43.5" cy="47" r="1.7" fill="#2B2320"/><circle cx="56.5" cy="47" r="1.7" fill="#2B2320"/>
    <path d="M44 56q6 5 12 0" fill="none" stroke="#2B2320" stroke-width="1.6" stroke-linecap="round"/>`);

/** Made when first asked for, as tests start a sandbox each. */
const made = new Map<string, Buffer>();
const serve = (name: string, make: () => Buffer) => {
  if (!made.has(name)) made.set(name, make());
  return new Download(name.endsWith('.mp4') ? 'video/mp4' : 'image/png', made.get(name)!);
};
const open = (name: string, make: () => Buffer) => ({
  [`media/${name}`]: { open: true as const, handle: () => serve(name, make) },
});

/** Such a video exists in two sizes. The sandbox has made only one. */
const inBothSizes = (name: string, file: string) =>
  ['1080', '540'].map((height) => [
    `${name}-${height}.mp4`,
    { open: true as const, handle: () => serve(file, () => read(file)) },
  ]);
const movements = readdirSync(files).filter((file) => file.startsWith('movement-'));
const videos = [
  ...['admin', 'trainer', 'client'].flatMap((role) => inBothSizes(`guide-${role}`, 'guide.mp4')),
  ...movements.flatMap((file) => inBothSizes(path.parse(file).name, file)),
];

/** Photos and videos as the business's media server has them. */
export const mediaApi: Api = {
  ...Object.fromEntries(videos),
  ...open('jumpingJacks.mp4', () => read('jumpingJacks.mp4')),
  ...open('jumpingJacks.png', () => read('jumpingJacks.png')),
  ...open('clara.png', () =>
    portrait({ skin: '#F2C6A4', hair: '#8A3F20', shirt: '#2F7F79', wall: '#FBE3CF', hasLongHair: true }),
  ),
  ...open('ben.png', () => portrait({ skin: '#A8693F', hair: '#231815', shirt: '#F2B53A', wall: '#CFE3F4' })),
  ...open('tara.png', () =>
    portrait({ skin: '#E3AC84', hair: '#2E2430', shirt: '#1F8FF0', wall: '#E2DAF2', hasLongHair: true }),
  ),
  'mealPhoto/getImage': ({ query }) => {
    const [id, meal] = [Number(query.id), query.mealGuid as MealName];
    const dish = dishOf(meal in dishes ? meal : MealNames.lunch, id);
    return new Download('image/png', drawDish(dish.name, dish, id));
  },
  /** Looks like a connection that has come to a halt. */
  'media/endless.png': { open: true, handle: () => new Promise(() => undefined) },
  /** Meals are private: only a signed-in user gets their photos. */
  'media/salad.png': {
    open: true,
    handle: ({ headers }) => {
      if (!headers.authorization) throw new Refusal(401, 'Your session has expired', 401);
      const [salad] = dishes.lunch;
      return new Download('image/png', drawDish(salad.name, salad, 0));
    },
  },
};
