import { readFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { type Api, Download, Refusal } from '../api';

const read = (name: string) => readFileSync(path.join(__dirname, '../files', name));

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

const leaves = Array.from({ length: 60 }, (_, index) => {
  const [turn, reach] = [index * 2.4, 24 * Math.sqrt(1 - index / 60)];
  const [x, y] = [50 + reach * Math.cos(turn), 50 + reach * Math.sin(turn)];
  const color = ['#4F9140', '#7DBB5A', '#A4D07A'][index % 3];
  return `<path transform="translate(${x} ${y}) rotate(${index * 47})" d="M-8 0q8-11 16 0-8 11-16 0z" fill="${color}"/>`;
});
const tomato = ([x, y]: number[]) =>
  `<circle cx="${x}" cy="${y}" r="6" fill="#E4533D"/><circle cx="${x - 2}" cy="${y - 2}" r="1.6" fill="#F7A08F"/>`;
const egg = ([x, y]: number[]) =>
  `<ellipse cx="${x}" cy="${y}" rx="9" ry="7.5" fill="#FFF"/><circle cx="${x}" cy="${y}" r="4.2" fill="#F8BE3A"/>`;
const salad = () =>
  draw(`
    <rect width="100" height="100" fill="#C99E73"/><path d="M0 24h100M0 58h100M0 88h100" stroke="#B98B5F"/>
    <circle cx="51" cy="53" r="41" opacity=".18"/><circle cx="50" cy="50" r="40" fill="#FBFBF9"/>
    <circle cx="50" cy="50" r="33" fill="#E6E9E2"/>${leaves.join('')}
    ${[
      [36, 42],
      [44, 64],
      [66, 58],
      [52, 34],
    ]
      .map(tomato)
      .join('')}${[
      [61, 43],
      [34, 56],
    ]
      .map(egg)
      .join('')}`);

/** Made when first asked for, as tests start a sandbox each. */
const made = new Map<string, Buffer>();
const serve = (name: string, make: () => Buffer) => {
  if (!made.has(name)) made.set(name, make());
  return new Download(name.endsWith('.mp4') ? 'video/mp4' : 'image/png', made.get(name)!);
};
const open = (name: string, make: () => Buffer) => ({
  [`media/${name}`]: { open: true as const, handle: () => serve(name, make) },
});

/** The guide of each role, in both sizes. The sandbox has made only one. */
const guides = ['admin', 'trainer', 'client'].flatMap((role) => [`guide-${role}-1080.mp4`, `guide-${role}-540.mp4`]);
const guide = { open: true as const, handle: () => serve('guide.mp4', () => read('guide.mp4')) };

/** Photos and videos as the business's media server has them. */
export const mediaApi: Api = {
  ...Object.fromEntries(guides.map((name) => [name, guide])),
  ...open('jumpingJacks.mp4', () => read('jumpingJacks.mp4')),
  ...open('jumpingJacks.png', () => read('jumpingJacks.png')),
  ...open('clara.png', () =>
    portrait({ skin: '#F2C6A4', hair: '#8A3F20', shirt: '#2F7F79', wall: '#FBE3CF', hasLongHair: true }),
  ),
  ...open('ben.png', () => portrait({ skin: '#A8693F', hair: '#231815', shirt: '#F2B53A', wall: '#CFE3F4' })),
  ...open('tara.png', () =>
    portrait({ skin: '#E3AC84', hair: '#2E2430', shirt: '#1F8FF0', wall: '#E2DAF2', hasLongHair: true }),
  ),
  'mealPhoto/getImage': () => serve('salad.png', salad),
  /** Looks like a connection that has come to a halt. */
  'media/endless.png': { open: true, handle: () => new Promise(() => undefined) },
  /** Meals are private: only a signed-in user gets their photos. */
  'media/salad.png': {
    open: true,
    handle: ({ headers }) => {
      if (!headers.authorization) throw new Refusal(401, 'Your session has expired', 401);
      return serve('salad.png', salad);
    },
  },
};
