/*
 * Builds the healthSync pictures as SVG text when the module loads, pasting icon bodies from the
 * phosphor set into hand-drawn frames. Partner tiles and the larger drawings replace currentColor
 * with a fixed colour, so they look the same wherever they are shown. Pictures made with mark keep
 * currentColor instead. The finished strings are then paired with a display size in the exported
 * table, and satisfies checks its shape without widening the type.
 */
import { icons } from '../phosphor';
import type { Picture, PictureTable } from '../types';

/** A white icon on a rounded square in the partner's colour. */
const tile = (name: string, color: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 72 72"><rect width="72" height="72" rx="18" fill="${color}"/><svg x="14" y="14" width="44" height="44" viewBox="0 0 256 256" color="#FFFFFF">${icons[name].body.replaceAll('currentColor', '#FFFFFF')}</svg></svg>`,
  size: 72,
});
/**
 * Leaves currentColor in the icon body, so the colour is decided where the picture is shown,
 * unlike in tile. The box of 256 is the grid of the icon set; 24 is only the display size.
 */
const mark = (name: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons[name].body}</svg>`,
  size: 24,
});

/** A wristband, a watch and a scale, side by side. */
const products = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 280 120">
  <rect width="280" height="120" rx="16" fill="#E8F6F6"/>
  ${['watch', 'heartbeat', 'bathroom-scale']
    .map(
      (name, index) =>
        `<svg x="${28 + index * 80}" y="28" width="64" height="64" viewBox="0 0 256 256">${icons[name].body.replaceAll('currentColor', '#2C8C99')}</svg>`,
    )
    .join('')}
</svg>`;

/** The screen on which a phone asks which data an app may read, with everything turned on. */
const permissions = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 210">
  <rect x="1" y="1" width="158" height="208" rx="16" fill="#F2F4F7" stroke="#D4DAE1" stroke-width="2"/>
  <svg x="64" y="14" width="32" height="32" viewBox="0 0 256 256">${icons['heart-fill'].body.replaceAll('currentColor', '#E8476A')}</svg>
  <rect x="12" y="56" width="136" height="140" rx="10" fill="#FFFFFF"/>
  ${[58, 44, 66, 38, 52]
    .map(
      (width, index) =>
        `<g transform="translate(22 ${66 + index * 26})"><rect y="5" width="${width}" height="6" rx="3" fill="#9AA5B1"/><rect x="88" width="28" height="16" rx="8" fill="#34B46A"/><circle cx="108" cy="8" r="6" fill="#FFFFFF"/></g>`,
    )
    .join('')}
</svg>`;

/** A sign on a partner's icon that shows an active connection. */
const badge = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256"><circle cx="128" cy="128" r="124" fill="#FFFFFF"/>${icons['check-circle-fill'].body.replaceAll('currentColor', '#2E9E5B')}</svg>`;

/** A diary with an open lock. */
const openDiary = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 136 100">
  <rect width="136" height="100" fill="#DCE8FB"/>
  <rect x="20" y="16" width="96" height="68" rx="8" fill="#FFFFFF"/>
  ${[28, 42, 56, 70].map((y, index) => `<rect x="30" y="${y - 3}" width="${[46, 60, 38, 54][index]}" height="6" rx="3" fill="#B7C6DD"/>`).join('')}
  <svg x="84" y="50" width="30" height="30" viewBox="0 0 256 256">${icons['lock-simple-open-fill'].body.replaceAll('currentColor', '#2F6FDE')}</svg>
</svg>`;

/**
 * The size pairs repeat the width and height of each viewBox, so change both together or the
 * drawing no longer fits its proportions. In products, x is 28 + index * 80, which gives 28, 108
 * and 188; the last icon ends at 252 and leaves the same 28 on the right. In permissions, rows
 * start at 66 and step by 26, so the fifth starts at 170 and its switch ends at 186, inside the
 * panel that ends at 196. Text bars must stay narrower than 88, where the switch begins.
 */
export default {
  healthSync: {
    fitbit: tile('watch-fill', '#2C9CA6'),
    mfp: tile('fork-knife-fill', '#2F6FDE'),
    withings: tile('heartbeat-fill', '#3A4350'),
    garmin: tile('mountains-fill', '#1272B6'),
    healthKit: tile('heart-fill', '#E8476A'),
    healthConnect: tile('plus-circle-fill', '#3D7BE0'),
    appleWatch: tile('watch-fill', '#20252B'),
    fitbitProducts: { drawing: products, size: [280, 120] },
    permissions: { drawing: permissions, size: [160, 210] },
    refresh: mark('arrows-clockwise'),
    mfpShareThumb: { drawing: openDiary, size: [136, 100] },
    checkmark: { drawing: badge, size: 20 },
    discount: mark('seal-percent-fill'),
    withingsScale: tile('bathroom-scale-fill', '#4D7C8A'),
    withingsMove: tile('watch-fill', '#7A5C8E'),
    withingsMat: tile('bed-fill', '#4A6FA5'),
  },
} satisfies PictureTable;
