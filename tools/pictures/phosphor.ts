import type { Picture } from './types';

const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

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
