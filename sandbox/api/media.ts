import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import { exercises } from '../../tools/pictures/exercises';
import { drawMovement, type Movement } from '../../tools/pictures/movement';
import { type Api, Download, Refusal } from '../api';
import { drawDish } from '../dish';
import { repeatVideo } from '../repeatVideo';
import { dishes } from '../seed/dishes';
import { VIDEO_WORKOUT_MINUTES } from '../seed/workouts';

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

const types: Record<string, string> = { mp4: 'video/mp4', wav: 'audio/wav' };
/** Caches generated files. They are created at the first request, because each test starts its own sandbox. */
const made = new Map<string, Buffer>();
const serve = (name: string, make: () => Buffer) => {
  if (!made.has(name)) made.set(name, make());
  return new Download(types[name.split('.')[1]] ?? 'image/png', made.get(name)!);
};
const open = (name: string, make: () => Buffer) => ({
  [`media/${name}`]: { open: true as const, handle: () => serve(name, make) },
});

/** Videos are available in two sizes. The sandbox returns the same file for both. */
const inBothSizes = (name: string, file: string) =>
  ['1080', '540'].map((height) => [
    `${name}-${height}.mp4`,
    { open: true as const, handle: () => serve(file, () => read(file)) },
  ]);

/**
 * Returns a short sound in place of the spoken name of an exercise: two rising notes for the woman's voice, two falling ones
 * for the man's.
 */
const chime = (isWoman: boolean) => {
  const rate = 8000;
  const notes = isWoman ? [660, 880] : [440, 330];
  const samples = Buffer.alloc(rate / 2);
  for (let at = 0; at < samples.length; at++) {
    const note = notes[Math.floor((2 * at) / samples.length)];
    const fade = 1 - (((2 * at) / samples.length) % 1);
    samples[at] = 128 + 90 * fade * Math.sin((2 * Math.PI * note * at) / rate);
  }
  const head = Buffer.alloc(44);
  head.write('RIFF');
  head.writeUInt32LE(36 + samples.length, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16);
  for (const [value, place] of [
    [1, 20],
    [1, 22],
    [1, 32],
    [8, 34],
  ])
    head.writeUInt16LE(value, place);
  head.writeUInt32LE(rate, 24);
  head.writeUInt32LE(rate, 28);
  head.write('data', 36);
  head.writeUInt32LE(samples.length, 40);
  return Buffer.concat([head, samples]);
};

const drawExercise = (movement: Movement, isWoman: boolean, width: number) =>
  new Resvg(drawMovement(movement, 1, isWoman), { fitTo: { mode: 'width', value: width } }).render().asPng();

/** The demonstrations of the exercises, each by a woman and a man. `showPose` uses their names. */
const demonstrations = Object.entries(exercises).flatMap(([pose, movement]) =>
  ['female', 'male'].flatMap((person) => {
    const name = `exercise-${pose}-${person}`;
    const isWoman = person === 'female';
    return [
      open(`${name}.mp4`, () => read(`${name}.mp4`)),
      open(`${name}.wav`, () => chime(isWoman)),
      open(`${name}-sd.png`, () => drawExercise(movement, isWoman, 320)),
      open(`${name}-hd.png`, () => drawExercise(movement, isWoman, 1080)),
    ];
  }),
);

const movements = readdirSync(files).filter((file) => file.startsWith('movement-'));
const videos = [
  ...['admin', 'trainer', 'client'].flatMap((role) => inBothSizes(`guide-${role}`, 'guide.mp4')),
  ...movements.flatMap((file) => inBothSizes(path.parse(file).name, file)),
  ...['group-messages.mp4', 'share-your-food-diary.mp4'].map(
    (name) => [name, { open: true as const, handle: () => serve('guide.mp4', () => read('guide.mp4')) }] as const,
  ),
];

/**
 * The preview image of uploaded videos. The real server uses the first frame. The sandbox can't decode videos, so it draws a
 * dumbbell.
 */
const drawUploaded = () =>
  draw(`
    <rect width="100" height="100" fill="#DCE8F2"/><path d="M0 68h100v32H0z" fill="#C3D4E1"/>
    <path d="M34 62h32" stroke="#6C7883" stroke-width="4"/>
    <path d="M30 52v20M70 52v20" stroke="#2F3A45" stroke-width="7" stroke-linecap="round"/>
    <path d="M23 56v12M77 56v12" stroke="#39434E" stroke-width="5" stroke-linecap="round"/>`);

/** The photos and videos of the business's media server. */
export const mediaApi: Api = {
  ...open('uploadedVideo.png', drawUploaded),
  ...Object.fromEntries(videos),
  ...Object.assign({}, ...demonstrations),
  ...open('jumpingJacks.mp4', () => read('jumpingJacks.mp4')),
  ...open('jumpingJacks.png', () => read('jumpingJacks.png')),
  ...open('videoWorkout.mp4', () => repeatVideo(read('jumpingJacks.mp4'), (VIDEO_WORKOUT_MINUTES * 60) / 8)),
  ...open('clara.png', () =>
    portrait({ skin: '#F2C6A4', hair: '#8A3F20', shirt: '#2F7F79', wall: '#FBE3CF', hasLongHair: true }),
  ),
  ...open('ben.png', () => portrait({ skin: '#A8693F', hair: '#231815', shirt: '#F2B53A', wall: '#CFE3F4' })),
  ...open('tara.png', () =>
    portrait({ skin: '#E3AC84', hair: '#2E2430', shirt: '#1F8FF0', wall: '#E2DAF2', hasLongHair: true }),
  ),
  /** Never responds, like a connection that hangs. */
  'media/endless.png': { open: true, handle: () => new Promise(() => undefined) },
  /** Requires a signed-in user, because photos of meals are private. */
  'media/salad.png': {
    open: true,
    handle: ({ headers }) => {
      if (!headers.authorization) throw new Refusal(401, 'Your session has expired', 401);
      const [salad] = dishes.lunch;
      return new Download('image/png', drawDish(salad.name, salad, 0));
    },
  },
};
