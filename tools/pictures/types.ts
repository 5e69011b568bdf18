/** A picture. A plain string is an icon in the default size and colour. */
export type Picture =
  | string
  | {
      /** An icon from Font Awesome Free: "solid/heart", "regular/bell", "brands/apple". */
      glyph?: string;
      /**
       * An own drawing instead of an icon: an SVG file in `drawings/`, or the SVG code itself. `currentColor` in it is replaced
       * by `color`.
       */
      drawing?: string;
      /** The width and height in layout points, or one number for both. The default is 24. */
      size?: number | [number, number];
      /** The colour. Only needed if the component that shows the picture doesn't set one. */
      color?: string;
      /** A shape behind the icon. */
      on?: { shape: 'circle' | 'square'; color: string };
      /** The part of the picture that the icon fills, from 0 to 1. */
      fill?: number;
      /** In degrees, clockwise. */
      turn?: number;
    };

/** The pictures by file name without extension, for each folder under `app/assets/made/`. */
export type PictureTable = Record<string, Record<string, Picture>>;
