/*
 * Builds the pictures for user groups from a set of coloured emoji, and adds three plain icons for
 * the controls around them. `icons` pairs each group's name with an emoji, and the table runs
 * every pair through `draw` while the module loads.
 */
import type { Picture, PictureTable } from '../types';

/**
 * Each `body` is only the inside of an SVG, so `draw` has to add the outer element and its view
 * box.
 */
const emoji: Record<string, { body: string }> = require('@iconify-json/fluent-emoji-flat/icons.json').icons;
/**
 * A name that isn't in the set throws here while the table loads. No colour is given, as the emoji
 * bring their own.
 */
const draw = (name: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${emoji[name].body}</svg>`,
  size: 90,
});

/**
 * The keys become file names and the values are names in the emoji set: `lion` gives
 * `group_icon_lion`. Changing a value swaps the drawing, but changing a key renames the picture.
 */
const icons = {
  apple: 'red-apple',
  athletic_shoe: 'running-shoe',
  baseball: 'baseball',
  basketball: 'basketball',
  bear: 'bear',
  bikini: 'bikini',
  blossom: 'blossom',
  bride_with_veil: 'woman-with-veil',
  butterfly: 'butterfly',
  clap: 'clapping-hands',
  earth_americas: 'globe-showing-americas',
  facepunch: 'oncoming-fist',
  fire: 'fire',
  fireworks: 'fireworks',
  fist: 'raised-fist',
  football: 'american-football',
  heart: 'red-heart',
  herb: 'herb',
  knife_fork_plate: 'fork-and-knife-with-plate',
  lion: 'lion',
  lips: 'mouth',
  medal: 'sports-medal',
  muscle: 'flexed-biceps',
  rabbit: 'rabbit-face',
  rainbow: 'rainbow',
  raised_hands: 'raising-hands',
  raising_hand: 'person-raising-hand',
  rocket: 'rocket',
  rugby: 'rugby-football',
  soccer: 'soccer-ball',
  star: 'glowing-star',
  sunny: 'sun',
  sunrise: 'sunrise',
  tada: 'party-popper',
  tennis: 'tennis',
  tiger: 'tiger-face',
  tomato: 'tomato',
  trophy: 'trophy',
  unicorn: 'unicorn',
  volleyball: 'volleyball',
  weight_lifter: 'person-lifting-weights',
};

/** The pictures for user groups, in their own colours. */
export default {
  userGroups: {
    ...Object.fromEntries(Object.entries(icons).map(([name, picture]) => [`group_icon_${name}`, draw(picture)])),
    link: { glyph: 'solid/link', size: 16 },
    addGroup: { glyph: 'solid/circle-plus', size: 64 },
    program: { glyph: 'solid/clipboard-list', size: 48, color: '#FFFFFF', on: { shape: 'circle', color: '#1F77D6' } },
  },
} satisfies PictureTable;
