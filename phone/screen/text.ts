import { isIOS } from '../engine/world';
import type { Props } from './view';

/* Measures texts with the app's fonts and breaks them into lines, as each system does. */

type Font = { ascent: number; descent: number; top: number; bottom: number };
const fonts: Record<string, Font> = {};
/** The name of the font that replaces the systems' own fonts. Its letters have a similar width. */
export const SYSTEM = 'System';
const fontOf = (face: string) => fonts[face] ?? fonts[SYSTEM];
export const knows = (face: string) => face in fonts;

/** Reads the heights of a font's letters, relative to the font size. */
const readHeights = (file: ArrayBuffer): Font => {
  const data = new DataView(file);
  const tables: Record<string, number> = {};
  for (let index = 0; index < data.getUint16(4); index += 1) {
    const at = 12 + index * 16;
    const name = String.fromCharCode(...[0, 1, 2, 3].map((letter) => data.getUint8(at + letter)));
    tables[name] = data.getUint32(at + 8);
  }
  const em = data.getUint16(tables.head + 18);
  return {
    ascent: data.getInt16(tables.hhea + 4) / em,
    descent: -data.getInt16(tables.hhea + 6) / em,
    top: data.getInt16(tables.head + 42) / em,
    bottom: -data.getInt16(tables.head + 38) / em,
  };
};
export const loadFont = async (name: string, address: string) => {
  const file = await (await fetch(address)).arrayBuffer();
  document.fonts.add(await new FontFace(name, file).load());
  fonts[name] = readHeights(file);
  // The widths were measured with another font.
  widths.clear();
};

const pen = new OffscreenCanvas(1, 1).getContext('2d')!;
const widths = new Map<string, number>();
/** The width of a text, relative to the font size. */
const widthOf = (text: string, face: string, weight: string) => {
  const key = `${face}|${weight}|${text}`;
  let width = widths.get(key);
  if (width === undefined) {
    pen.font = `${weight} 100px "${face}", "${SYSTEM}"`;
    width = pen.measureText(text).width / 100;
    widths.set(key, width);
  }
  return width;
};

type Letters = { face: string; weight: string; size: number; spacing: number; lineHeight?: number };
export const lettersOf = (look: Props): Letters => {
  const { fontFamily = SYSTEM, fontSize = 14, fontWeight = '400', letterSpacing = 0, lineHeight } = look;
  return { face: fontFamily, weight: fontWeight, size: fontSize, spacing: letterSpacing, lineHeight };
};
export type Run = Letters & {
  text: string;
  /** The size of a view within the text. */
  box?: { width: number; height: number };
};
export type Line = { text: string; width: number; height: number; ascender: number };
export type Measured = { width: number; height: number; lines: Line[]; isCut: boolean };

type Row = { pieces: { run: Run; text: string }[]; width: number; end: number };
/** The pieces between which a line can break: after spaces, and after hyphens and slashes that are followed by a letter. */
const PIECES = /\n|[^\S\n]+|(?:[^\s\-/–—]|[-/–—](?!\p{L}))+[-/–—]?[^\S\n]*|[-/–—][^\S\n]*/gu;

const breakRows = (runs: Run[], room: number) => {
  const rows: Row[] = [];
  let row: Row = { pieces: [], width: 0, end: 0 };
  let isWrapped = false;
  const next = () => {
    rows.push(row);
    row = { pieces: [], width: 0, end: 0 };
  };
  const put = (run: Run, text: string, width: number, bare = width) => {
    row.pieces.push({ run, text });
    row.end = row.width + bare;
    row.width += width;
  };
  for (const run of runs) {
    if (run.box) {
      if (row.pieces.length && row.width + run.box.width > room) next();
      put(run, '', run.box.width);
      continue;
    }
    const measure = (text: string) => widthOf(text, run.face, run.weight) * run.size + run.spacing * [...text].length;
    for (const piece of run.text.match(PIECES) ?? []) {
      if (piece === '\n') {
        put(run, piece, 0);
        next();
        continue;
      }
      const width = measure(piece);
      const bare = measure(piece.trimEnd());
      if (row.width && row.width + bare > room) {
        isWrapped = true;
        next();
      }
      if (bare <= room) {
        put(run, piece, width, bare);
        continue;
      }
      // A word that is longer than a line breaks anywhere.
      isWrapped = true;
      for (const letter of piece) {
        const one = measure(letter);
        if (row.width && row.width + one > room) next();
        put(run, letter, one);
      }
    }
  }
  if (row.pieces.length || !rows.length) rows.push(row);
  return { rows, isWrapped };
};

const pixel = (scale: number, length: number, round: (value: number) => number) => round(length * scale) / scale;

/** The size and the lines of a text in a given width, in points. */
export const measureText = (
  runs: Run[],
  room: number,
  scale: number,
  { most = 0, hasPadding = true } = {},
): Measured => {
  const { rows, isWrapped } = breakRows(runs, room + 0.01);
  const isCut = most > 0 && rows.length > most;
  const seen = isCut ? rows.slice(0, most) : rows;
  const isPlain = !isIOS && hasPadding && runs.every(({ lineHeight }) => !lineHeight);
  const lines = seen.map(({ pieces, end }, index) => {
    let [up, down] = [0, 0];
    const inLine = pieces.length ? pieces.map(({ run }) => run) : runs.slice(0, 1);
    for (const run of inLine) {
      const font = fontOf(run.face);
      let ascent = font.ascent * run.size;
      let descent = font.descent * run.size;
      if (!isIOS) [ascent, descent] = [pixel(scale, ascent, Math.round), pixel(scale, descent, Math.round)];
      if (run.box) [ascent, descent] = [run.box.height, 0];
      else if (run.lineHeight) {
        const more = (isIOS ? run.lineHeight : pixel(scale, run.lineHeight, Math.ceil)) - ascent - descent;
        [ascent, descent] = [ascent + more / 2, descent + more / 2];
      } else if (isPlain) {
        // Android makes the first and the last line high enough for the font's tallest letters.
        if (index === 0) ascent = pixel(scale, font.top * run.size, Math.ceil);
        if (index === seen.length - 1) descent = pixel(scale, font.bottom * run.size, Math.ceil);
      }
      up = Math.max(up, ascent);
      down = Math.max(down, descent);
    }
    return { text: pieces.map(({ text }) => text).join(''), width: end, height: up + down, ascender: up };
  });
  const widest = Math.max(0, ...rows.map(({ end }) => end));
  const height = lines.reduce((sum, line) => sum + line.height, 0);
  return {
    width: isWrapped ? room : pixel(scale, widest, Math.ceil),
    height: pixel(scale, height - 0.001, Math.ceil),
    lines,
    isCut,
  };
};
