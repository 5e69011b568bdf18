/**
 * Writes app/common/theme/icons.ts, so that the app contains only the shapes of the icons that it uses, and no icon package.
 * Run it after changing the tables: npx tsx tools/icons.ts
 */
import { execFileSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import path from 'node:path';
import type { IconDefinition, IconLayer } from '../app/common/theme/types';

type IconSet = { icons: Record<string, { body: string }> };
const outlines: IconSet = require('@iconify-json/ph/icons.json');
const emojis: IconSet = require('@iconify-json/fluent-emoji-flat/icons.json');

const SMART_WATCH =
  'M84 52l8-30a12 12 0 0 1 11.6-9h48.8a12 12 0 0 1 11.6 9l8 30ZM172 204l-8 30a12 12 0 0 1-11.6 9h-48.8a12 12 0 0 1-11.6-9l-8-30ZM104 44h48a48 48 0 0 1 48 48v72a48 48 0 0 1-48 48h-48a48 48 0 0 1-48-48V92a48 48 0 0 1 48-48ZM104 68a24 24 0 0 0-24 24v72a24 24 0 0 0 24 24h48a24 24 0 0 0 24-24V92a24 24 0 0 0-24-24Z';

/**
 * The shapes of the icons. Regular icons (`far`) have bold outlines, light ones (`fal`) thin outlines, and the others are
 * filled. A value that starts with M is an own drawing in a box of 256 by 256.
 */
const glyphs: Record<string, string> = {
  faCheck: 'check-fat-fill',
  faClock: 'clock-fill',
  faFacebook: 'facebook-logo-fill',
  faInstagram: 'instagram-logo-bold',
  faXTwitter: 'x-logo-bold',
  fadDumbbell: 'barbell-duotone',

  falCalendar: 'calendar-blank',
  falCalendarPlus: 'calendar-plus',
  falCheck: 'check',
  falCircleStop: 'stop-circle',
  falClock: 'clock',
  falHand: 'hand-palm',
  falLocationDot: 'map-pin',
  falMobileButton: 'device-mobile',
  falTimer: 'timer',
  falVideo: 'video-camera',

  farArrowsRotate: 'arrows-clockwise-bold',
  farBell: 'bell-bold',
  farBug: 'bug-bold',
  farBullseyeArrow: 'target-bold',
  farCalendarDay: 'calendar-dot-bold',
  farCamera: 'camera-bold',
  farCameraRotate: 'camera-rotate-bold',
  farCheck: 'check-bold',
  farChevronDown: 'caret-down-bold',
  farChevronLeft: 'caret-left-bold',
  farChevronRight: 'caret-right-bold',
  farChevronUp: 'caret-up-bold',
  farCircleExclamation: 'warning-circle-bold',
  farCirclePlay: 'play-circle-bold',
  farCirclePlus: 'plus-circle-bold',
  farCircleQuestion: 'question-bold',
  farCircleUser: 'user-circle-bold',
  farClock:
    'M128 20a108 108 0 1 0 108 108A108 108 0 0 0 128 20m0 192a84 84 0 1 1 84-84a84 84 0 0 1-84 84M116 76a12 12 0 0 1 24 0v45.2l33.2 19.9a12 12 0 0 1-12.4 20.6l-39-23.4a12 12 0 0 1-5.8-10.3Z',
  farClockThree: 'clock-bold',
  farClose: 'x-bold',
  farCoins: 'coins-bold',
  farDumbell: 'barbell-bold',
  farEllipsisStrokeVertical: 'dots-three-outline-vertical-bold',
  farEnvelope: 'envelope-bold',
  farForkKnife: 'fork-knife-bold',
  farGlobe: 'globe-bold',
  farGridRound2: 'squares-four-bold',
  farHand: 'hand-palm-bold',
  farHeartCircleBolt: 'heartbeat-bold',
  farHighDefinition: 'high-definition-bold',
  farLightbulbOn: 'lightbulb-filament-bold',
  farLocationDot: 'map-pin-bold',
  farMedal: 'medal-bold',
  farMicrophone: 'microphone-bold',
  farMicrophoneSlash: 'microphone-slash-bold',
  farPencil: 'pencil-simple-bold',
  farPhone: 'phone-bold',
  farPhoneHangup: 'phone-disconnect-bold',
  farPotFood: 'cooking-pot-bold',
  farRotateRight: 'arrow-clockwise-bold',
  farSliders: 'sliders-horizontal-bold',
  farStack: 'stack-bold',
  farTimer: 'timer-bold',
  farTrashCan: 'trash-bold',
  farUserGroup: 'users-bold',
  farUserTieHair:
    'M60 84a68 68 0 1 1 136 0a68 68 0 1 1-136 0ZM84 82a44 44 0 1 0 88 4c-20 0-38-10-48-28-8 14-22 24-40 24ZM17 218c17-38 59-62 111-62s94 24 111 62a12 12 0 0 1-22 10c-14-29-48-48-89-48s-75 19-89 48a12 12 0 0 1-22-10ZM110 168h36l-10 22 12 30-20 22-20-22 12-30Z',
  farVideo: 'video-camera-bold',
  farVideoSlash: 'video-camera-slash-bold',
  farVolume: 'speaker-high-bold',
  farWatchApple: `${SMART_WATCH}M216 108a10 10 0 0 1 10 10v20a10 10 0 0 1-20 0v-20a10 10 0 0 1 10-10ZM116 100a12 12 0 0 1 24 0v20h12a12 12 0 0 1 0 24h-24a12 12 0 0 1-12-12Z`,
  farWatchFitness: `${SMART_WATCH}M128 166c-22-13-34-26-34-42 0-12 9-20 18-20 7 0 13 3 16 9 3-6 9-9 16-9 9 0 18 8 18 20 0 16-12 29-34 42Z`,
  farWeightHanging:
    'M86 62a42 42 0 1 1 84 0a42 42 0 1 1-84 0ZM110 62a18 18 0 1 0 36 0a18 18 0 1 0-36 0ZM74 88h108a20 20 0 0 1 19.5 15.6l22.6 100a20 20 0 0 1-19.5 24.4H51.4a20 20 0 0 1-19.5-24.4l22.6-100A20 20 0 0 1 74 88ZM77 112L56.4 204H199.6L179 112Z',

  fasCircleCheck: 'check-circle-fill',
  fasHand: 'hand-palm-fill',
  fasStar: 'star-fill',
  star2: 'star-bold',

  qmCalendar: 'calendar-dots-bold',
  qmFitness: 'person-simple-run-bold',
  qmKettleBell:
    'M92 20h72a32 32 0 0 1 31.5 37.6L186 112H70L60.5 57.6A32 32 0 0 1 92 20ZM92 44a8 8 0 0 0-7.9 9.4L94 112h68l9.9-58.6A8 8 0 0 0 164 44ZM128 84c52 0 92 36 92 84 0 24-11 46-28 62a14 14 0 0 1-10 4H74a14 14 0 0 1-10-4c-17-16-28-38-28-62 0-48 40-84 92-84Z',
};

/** The pictures for user groups, in their own colours. */
const pictures: Record<string, string> = {
  apple: 'red-apple',
  athleticShoe: 'running-shoe',
  baseball: 'baseball',
  basketball: 'basketball',
  bear: 'bear',
  bikini: 'bikini',
  blossom: 'blossom',
  brideWithVeil: 'woman-with-veil',
  butterfly: 'butterfly',
  clap: 'clapping-hands',
  earthAmericas: 'globe-showing-americas',
  facePunch: 'oncoming-fist',
  fire: 'fire',
  fireworks: 'fireworks',
  fist: 'raised-fist',
  football: 'american-football',
  heart: 'red-heart',
  herb: 'herb',
  knifeForkPlate: 'fork-and-knife-with-plate',
  lion: 'lion',
  lips: 'mouth',
  medal: 'sports-medal',
  muscle: 'flexed-biceps',
  rabbit: 'rabbit-face',
  rainbow: 'rainbow',
  raisedHands: 'raising-hands',
  raisingHand: 'person-raising-hand',
  rocket: 'rocket',
  rugbyFootball: 'rugby-football',
  soccer: 'soccer-ball',
  sunny: 'sun',
  sunrise: 'sunrise',
  tada: 'party-popper',
  tennis: 'tennis',
  tiger: 'tiger-face',
  tomato: 'tomato',
  trophy: 'trophy',
  unicorn: 'unicorn',
  volleyball: 'volleyball',
  weightLifter: 'person-lifting-weights',
};

/** Converts a circle or an ellipse to a path. */
const roundPath = ({ cx, cy, r, rx = r, ry = r, transform = 'rotate(0' }: Record<string, string>) => {
  const angle = Number(/rotate\(([-.\d]+)/.exec(transform)?.[1]);
  const across = [Math.cos, Math.sin].map((part) => Number(rx) * part((angle * Math.PI) / 180));
  const half = (sign: number) =>
    `a${rx} ${ry} ${angle} 1 0 ${across.map((way) => +(2 * sign * way).toFixed(3)).join(' ')}`;
  return `M${+(Number(cx) - across[0]).toFixed(3)} ${+(Number(cy) - across[1]).toFixed(3)}${half(1)}${half(-1)}Z`;
};

const layersOf = (body: string): IconLayer[] =>
  [...body.matchAll(/<(path|circle|ellipse) ([^>]*)\/>/g)].map(([, element, attributes]) => {
    const { d, fill, opacity, ...shape } = Object.fromEntries(
      [...attributes.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, name, value]) => [name, value]),
    );
    return {
      d: element === 'path' ? d : roundPath(shape),
      ...(fill && fill !== 'currentColor' && { color: fill }),
      ...(opacity && { opacity: Number(opacity) }),
    };
  });

const iconOf = (set: IconSet, name: string, size: number): IconDefinition => {
  if (!set.icons[name]) throw new Error(`There is no icon ${name}`);
  const layers = layersOf(set.icons[name].body);
  const [{ d, ...look }, ...others] = layers;
  return { width: size, height: size, path: others.length || Object.keys(look).length ? layers : d };
};

const icons: [string, IconDefinition][] = [
  ...Object.entries(glyphs).map(([name, glyph]): [string, IconDefinition] => [
    name,
    glyph.startsWith('M') ? { width: 256, height: 256, path: glyph } : iconOf(outlines, glyph, 256),
  ]),
  ...Object.entries(pictures).map(([name, picture]): [string, IconDefinition] => [name, iconOf(emojis, picture, 32)]),
];

const target = path.resolve(__dirname, '../app/common/theme/icons.ts');
writeFileSync(
  target,
  `// Written by tools/icons.ts: change the tables there and run it.
import type { IconDefinition } from '@/common/theme/types';

export const icons = ${JSON.stringify(Object.fromEntries(icons))} satisfies Record<string, IconDefinition>;
export type IconName = keyof typeof icons;
`,
);
execFileSync('npx', ['biome', 'check', '--write', target], { stdio: 'inherit' });
