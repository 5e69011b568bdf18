/** How one picture is drawn. A plain text is a glyph in the default size and colour. */
export type Picture =
  | string
  | {
      /** A glyph of Font Awesome Free: "solid/heart", "regular/bell", "brands/apple". */
      glyph?: string;
      /** Or a drawing of our own: an SVG file in `drawings/`, or the SVG itself; `currentColor` in it takes the colour. */
      drawing?: string;
      /** Width and height in layout points; one number for both. 24 when left out. */
      size?: number | [number, number];
      /** Most pictures are tinted where they are drawn, so only those that aren't need one. */
      color?: string;
      /** A shape behind the glyph. */
      on?: { shape: 'circle' | 'square'; color: string };
      /** How much of the picture the glyph fills, 0 to 1. */
      fill?: number;
      /** Degrees, clockwise. */
      turn?: number;
    };

/** File name without its ending to its picture, by folder under `app/assets/made/`. */
export type PictureTable = Record<string, Record<string, Picture>>;
