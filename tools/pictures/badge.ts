import { icons } from './phosphor';
import type { Picture } from './types';

/** The light and the dark colour of each gradient. */
const colors = {
  workouts: ['#4FA3F5', '#0F57A8'],
  activities: ['#4CC98A', '#0D7A52'],
  goals: ['#FFB03D', '#E0620C'],
  challenges: ['#FF8FB1', '#C92F63'],
  gold: ['#FFD65C', '#C98A00'],
  silver: ['#D5DEE8', '#7B8896'],
  bronze: ['#EDA96B', '#9C5524'],
};
type Family = keyof typeof colors;

const shapes = {
  hexagon:
    'M45 5 78 24a6 6 0 0 1 3 5v32a6 6 0 0 1-3 5L48 84a6 6 0 0 1-6 0L12 66a6 6 0 0 1-3-5V29a6 6 0 0 1 3-5L42 6a6 6 0 0 1 6 0Z',
  disc: 'M45 4a34 34 0 1 0 0 68 34 34 0 0 0 0-68Z',
  shield: 'M13 4h64a7 7 0 0 1 7 7v33c0 23-16 35-39 43C22 79 6 67 6 44V11a7 7 0 0 1 7-7Z',
};

const glyph = (name: string, color: string, size: number, top: number) =>
  `<g transform="translate(${45 - size / 2} ${top}) scale(${size / 256})">${icons[name].body.replaceAll('currentColor', color)}</g>`;

const draw = (family: Family, content: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 90">
    <linearGradient id="metal" x1="0" y1="0" x2="0.6" y2="1">
      <stop offset="0" stop-color="${colors[family][0]}"/><stop offset="1" stop-color="${colors[family][1]}"/>
    </linearGradient>${content}</svg>`,
  size: 90,
});

const inner = (shape: string, scale: number, middle: number, look: string) =>
  `<path d="${shape}" transform="translate(45 ${middle}) scale(${scale}) translate(-45 -${middle})" ${look}/>`;

/** A badge for a personal best. */
export const record = (family: Family, name: string) =>
  draw(
    family,
    `<path d="${shapes.hexagon}" fill="url(#metal)"/>
    ${inner(shapes.hexagon, 0.86, 45, 'fill="none" stroke="#FFFFFF" stroke-opacity=".55" stroke-width="2"')}
    ${glyph(name, '#FFFFFF', 44, 23)}`,
  );

/** A badge for a reached goal: a medal with a ribbon. */
export const medal = (family: Family, name: string) =>
  draw(
    family,
    `<path d="M26 56 17 85l13-4 9 8 6-21 6 21 9-8 13 4-9-29Z" fill="${colors[family][1]}"/>
    <path d="${shapes.disc}" fill="url(#metal)"/>
    ${inner(shapes.disc, 0.85, 38, 'fill="none" stroke="#FFFFFF" stroke-opacity=".6" stroke-width="2"')}
    ${glyph(name, '#FFFFFF', 36, 20)}`,
  );

/** A badge for a number of records. The app writes the number on its white middle. */
export const total = (family: Family) =>
  draw(
    family,
    `<path d="M26 56 17 85l13-4 9 8 6-21 6 21 9-8 13 4-9-29Z" fill="${colors[family][1]}"/>
    <path d="${shapes.disc}" fill="url(#metal)"/>
    ${inner(shapes.disc, 0.84, 38, 'fill="#FFFFFF"')}`,
  );

/** A badge for a reached number. The app writes the number on its white upper half. */
export const milestone = (family: Family, name?: string) =>
  draw(
    family,
    `<path d="${shapes.shield}" fill="url(#metal)"/>
    ${inner(shapes.shield, 0.87, 43, 'fill="#FFFFFF"')}
    ${name ? glyph(name, colors[family][1], 24, 49) : ''}`,
  );
