import type { Picture } from './types';

/** The set's own scales are those of a court. This one is stood on. */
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

/** Pictures that are each a glyph of Phosphor. `size` is the largest that they are shown in. */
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
