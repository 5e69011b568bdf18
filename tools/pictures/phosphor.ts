import type { Picture } from './types';

/** A bathroom scale, because the set's own icon is a pair of scales. */
const bathroomScale = {
  'bathroom-scale': {
    body: '<g fill="none" stroke="currentColor" stroke-width="16" stroke-linecap="round" stroke-linejoin="round"><rect x="32" y="32" width="192" height="192" rx="32"/><path d="M72 120a56 56 0 0 1 112 0ZM128 120l20-28"/></g>',
  },
  'bathroom-scale-fill': {
    body: '<path fill="currentColor" fill-rule="evenodd" d="M64 24h128a40 40 0 0 1 40 40v128a40 40 0 0 1-40 40H64a40 40 0 0 1-40-40V64a40 40 0 0 1 40-40ZM64 124a64 64 0 0 1 128 0Z"/><path stroke="currentColor" stroke-width="16" stroke-linecap="round" d="m128 120 22-32"/>',
  },
};

export const icons: Record<string, { body: string }> = {
  ...require('@iconify-json/ph/icons.json').icons,
  ...bathroomScale,
};

/** Draws pictures that each consist of one Phosphor icon. `size` is the largest size in which the app shows them. */
export const draw = <Name extends string>(glyphs: Record<Name, string>, size = 30) =>
  Object.fromEntries(
    Object.entries<string>(glyphs).map(([name, glyph]): [string, Picture] => [
      name,
      {
        drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons[glyph].body}</svg>`,
        size,
      },
    ]),
  );
