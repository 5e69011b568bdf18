/*
 * Supplies the pictures for progress photos: single poses that show how to stand, framed series
 * for when there are none, and a few icons and scenes. Both pose and series get their figures from
 * drawPerson and wrap them in an SVG of their own.
 */
import { drawPerson, type Look, type Pose } from '../person';
import { draw } from '../phosphor';
import { scene } from '../scene';
import type { Picture, PictureTable } from '../types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/** A neutral person who shows how to stand. */
const plain = { skin: '#B7C4D2', hair: '#7F90A3', clothes: '#5E86B8', weight: 0.25 };
/**
 * The box of 200 by 360 and the size of 240 by 432 have the same proportions, a factor of 1.2, so
 * the figure isn't distorted.
 */
const pose = (name: Pose, isMale: boolean): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="50 25 200 360">${drawPerson(name, { ...plain, isMale })}</svg>`,
  size: [240, 432],
});

/** A series of three framed photos. */
const series = (look: Omit<Look, 'weight'>): Picture => {
  // Turns the frame around its own top left corner, because the rotation is applied before the
  // move. The weight is set here for all three photos, which is why the look leaves it out.
  const photo = (name: Pose, x: number, y: number, turn: number, ground: string) => `
    <g transform="translate(${x} ${y}) rotate(${turn})">
      <rect width="116" height="162" rx="8" fill="#1E2833" opacity=".12" x="3" y="5"/><rect width="116" height="162" rx="8" fill="#FFF"/>
      <rect x="7" y="7" width="102" height="148" rx="4" fill="${ground}"/>
      <g transform="translate(-2 3) scale(.4)">${drawPerson(name, { ...look, weight: 0.2 })}</g>
    </g>`;
  // Later photos cover earlier ones, so the upright side view comes last and lies on top. Before
  // turning, the frames span 14 to 130, 102 to 218 and 190 to 306, so the middle one overlaps each
  // neighbour by 28.
  return {
    drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 256"><circle cx="160" cy="128" r="122" fill="#0F70D7" opacity=".12"/>
      ${photo('front', 14, 62, -9, '#CFE3F8')}${photo('back', 190, 44, 9, '#CFE3F8')}${photo('side', 102, 42, 0, '#E4F1FD')}</svg>`,
    size: [320, 256],
  };
};

export default {
  photos: {
    frontFemale: pose('front', false),
    sideFemale: pose('side', false),
    backFemale: pose('back', false),
    frontMale: pose('front', true),
    sideMale: pose('side', true),
    backMale: pose('back', true),
    nullFemale: series({ isMale: false, skin: '#F2C6A4', hair: '#8A3F20', clothes: '#0F70D7' }),
    nullMale: series({ isMale: true, skin: '#C58B62', hair: '#231815', clothes: '#0F70D7' }),
    photoScheduled: scene('camera-with-flash', 'tear-off-calendar'),
    ...draw({ guides: 'user-focus', timer: 'timer', toLandscape: 'device-rotate', toPortrait: 'device-mobile' }),
    // As wide as all header items. The icon takes two thirds of it.
    camera: {
      drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-64 -64 384 384">${icons['camera-plus-bold'].body}</svg>`,
      size: 36,
    },
    upload: scene('camera', 'up-arrow'),
  },
} satisfies PictureTable;
