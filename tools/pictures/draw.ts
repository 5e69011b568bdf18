/**
 * Draws every picture of the tables at 1x, 2x and 3x into app/assets/made/. Runs after every install. With --check it also
 * lists pictures that the app uses but no table contains, and identical pictures with different names.
 */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { isDeepStrictEqual } from 'node:util';
import { Resvg } from '@resvg/resvg-js';
import { font } from './brand';
import type { Picture, PictureTable } from './types';

const here = __dirname;
const target = path.resolve(here, '../../app/assets/made');

/**
 * Turns a name such as `solid/circle-check` into the export `faCircleCheck`: the part before the
 * slash picks the icon package, and the first letter and each letter after a dash become capitals.
 */
const glyphPath = (name: string) => {
  const [style, glyph] = name.split('/');
  const file = `fa${glyph.replace(/(^|-)(\w)/g, (_match, _dash, letter) => letter.toUpperCase())}`;
  const { icon } = require(`@fortawesome/free-${style}-svg-icons/${file}`)[file];
  const [width, height, , , shape] = icon as [number, number, unknown, unknown, string | string[]];
  // An icon can consist of several paths. Joined with spaces they form one, so a single `d`
  // attribute draws them all.
  return { width, height, shape: [shape].flat().join(' ') };
};

/**
 * Returns the SVG text and the width at 1x, which the main loop hashes and draws. A plain string
 * is short for a glyph with the default look.
 */
const svgOf = (picture: Picture) => {
  const {
    glyph,
    drawing,
    size = 24,
    color = '#241F20',
    on,
    fill = on ? 0.55 : 0.85,
    turn = 0,
  } = typeof picture === 'string' ? { glyph: picture } : picture;
  const [width, height] = [size].flat().length === 2 ? (size as [number, number]) : [size as number, size as number];
  if (drawing) {
    // A drawing is either SVG text, recognised by its `<`, or the name of a file in `drawings`.
    // Such a picture ignores `fill`, `on` and `turn`.
    const svg = drawing.startsWith('<') ? drawing : readFileSync(path.join(here, 'drawings', drawing), 'utf8');
    return { width, svg: svg.replaceAll('currentColor', color) };
  }
  const drawn = glyphPath(glyph as string);
  // Fits the glyph into its share of the picture without distorting it. With size 24, fill 0.85
  // and a glyph of 512 by 512, it becomes 20.4 wide, and `x` and `y` are 1.8.
  const scale = Math.min((width * fill) / drawn.width, (height * fill) / drawn.height);
  const x = (width - drawn.width * scale) / 2;
  const y = (height - drawn.height * scale) / 2;
  const ground = on
    ? `<rect width="${width}" height="${height}" rx="${on.shape === 'circle' ? width / 2 : width / 5}" fill="${on.color}"/>`
    : '';
  const placed = `translate(${x} ${y}) scale(${scale})`;
  // The rotation encloses only the glyph, so the ground behind it stays upright.
  return {
    width,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${ground}<g transform="rotate(${turn} ${width / 2} ${height / 2})"><path transform="${placed}" fill="${color}" d="${drawn.shape}"/></g></svg>`,
  };
};

const render = (svg: string, width: number) =>
  new Resvg(svg, { fitTo: { mode: 'width', value: width }, font }).render();

/**
 * Draws a picture. The renderer scales PNG logos down with jagged edges, because it uses only some of their pixels. So draw
 * them larger and halve the result, which uses all pixels.
 */
const draw = (svg: string, width: number, halvings = svg.includes('data:image/png') ? 2 : 0): Buffer => {
  // No logo has more pixels than such a large picture.
  if (halvings === 0 || width > 1000) return render(svg, width).asPng();
  // Each call asks for twice the width with one halving less. For a logo at width 100, the
  // innermost call renders at 400, and the results are then reduced to 200 and 100.
  const larger = draw(svg, width * 2, halvings - 1).toString('base64');
  // This rendering only supplies the height in whole pixels.
  const { height } = render(svg, width);
  const image = `<image width="${width}" height="${height}" href="data:image/png;base64,${larger}"/>`;
  return render(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${image}</svg>`,
    width,
  ).asPng();
};

const tables: PictureTable[] = readdirSync(path.join(here, 'tables')).map(
  (file) => require(path.join(here, 'tables', file)).default,
);
const pictures = new Map<string, Picture>();
for (const table of tables) {
  for (const [folder, files] of Object.entries(table)) {
    for (const [file, picture] of Object.entries(files)) {
      const name = `${folder}/${file}`;
      // Names are shared by all tables, so a second picture would otherwise silently replace the
      // first.
      if (pictures.has(name)) throw new Error(`Two tables draw ${name}`);
      pictures.set(name, picture);
    }
  }
}

const drawnAlready = path.join(target, '.drawn.json');
const before: Record<string, string> = existsSync(drawnAlready) ? JSON.parse(readFileSync(drawnAlready, 'utf8')) : {};
const after: Record<string, string> = {};

for (const [name, picture] of pictures) {
  const { width, svg } = svgOf(picture);
  // The hash covers only the SVG text and the width. After a change to the font or to `draw`,
  // delete `.drawn.json` to have everything drawn again.
  after[name] = createHash('sha1').update(svg).update(String(width)).digest('hex');
  const file = path.join(target, name);
  if (before[name] === after[name] && existsSync(`${file}.png`)) continue;
  mkdirSync(path.dirname(file), { recursive: true });
  for (const scale of [1, 2, 3]) {
    // A width of 24 gives files of 24, 48 and 72 pixels.
    writeFileSync(`${file}${scale === 1 ? '' : `@${scale}x`}.png`, draw(svg, Math.round(width * scale)));
  }
}
// Deletes the files of pictures that have left the tables. Only names recorded by the previous run
// are considered.
for (const name of Object.keys(before)) {
  if (pictures.has(name)) continue;
  for (const scale of ['', '@2x', '@3x']) rmSync(path.join(target, `${name}${scale}.png`), { force: true });
}
mkdirSync(target, { recursive: true });
// A newer file makes the apps build again, so write it only after a change.
if (!isDeepStrictEqual(after, before)) writeFileSync(drawnAlready, JSON.stringify(after));

if (process.argv.includes('--check')) {
  const asked = new Set<string>();
  const sources = path.resolve(here, '../../app');
  for (const file of readdirSync(sources, { recursive: true, encoding: 'utf8' })) {
    if (!/\.tsx?$/.test(file)) continue;
    const source = readFileSync(path.join(sources, file), 'utf8');
    for (const [, name] of source.matchAll(/@\/assets\/made\/([^'"`]+)\.png/g)) asked.add(name);
  }
  const missing = [...asked].filter((name) => !pictures.has(name));
  const alike: Record<string, string[]> = {};
  for (const name of pictures.keys()) {
    // Equal hashes mean the same SVG text at the same width.
    alike[after[name]] ??= [];
    alike[after[name]].push(name);
  }
  const same = Object.values(alike).filter((names) => names.length > 1);
  if (missing.length) console.log(`Asked for and not drawn:\n  ${missing.join('\n  ')}`);
  if (same.length)
    console.log(`The same picture under several names:\n  ${same.map((n) => n.join(' = ')).join('\n  ')}`);
  console.log(`${pictures.size} pictures`);
  // Only missing pictures make the check fail; identical ones are just listed.
  process.exitCode = missing.length ? 1 : 0;
}
