/*
 * Builds the icon tables for an add menu, its reimagined variant and a cardio list. Each table
 * maps a picture name to a Phosphor icon name, and draw turns the pairs into finished SVG pictures
 * while the module loads. The keys are what other code looks up, so an icon can be swapped by
 * changing the value alone.
 */
import type { Picture, PictureTable } from '../types';

/**
 * The JSON comes in untyped through require, so the annotation is a promise that the compiler
 * cannot check against the real icon names.
 */
const { icons }: { icons: Record<string, { body: string }> } = require('@iconify-json/ph/icons.json');

/**
 * Looks up the body of each icon and wraps it in the 256-unit box that Phosphor icons are drawn
 * in. An unknown icon name gives undefined, and reading body from it throws at load. No colour is
 * set here, and the size is 30 throughout.
 */
const draw = (glyphs: Record<string, string>): Record<string, Picture> =>
  Object.fromEntries(
    Object.entries(glyphs).map(([name, glyph]) => [
      name,
      {
        drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons[glyph].body}</svg>`,
        size: 30,
      },
    ]),
  );

export default {
  addMenu: draw({
    icWorkout: 'barbell-fill',
    icCardio: 'person-simple-run-fill',
    icBodystats: 'ruler-fill',
    icPhotos: 'camera-fill',
    icMeals: 'fork-knife-fill',
    icFms: 'person-arms-spread-fill',
    ic_add: 'plus-bold',
    'workout-builder': 'note-pencil-fill',
    'import-from': 'download-simple-fill',
    plans: 'clipboard-text-fill',
    appointments: 'calendar-check-fill',
    videoCall: 'video-camera-fill',
    location: 'buildings-fill',
    icHeart: 'heart-fill',
    pinFile: 'map-pin-fill',
    calendar: 'calendar-dots-fill',
    'calendar-blank': 'calendar-blank',
    waterGlass: 'drop-fill',
    sleep: 'moon-fill',
    folder: 'folder-simple-fill',
    add: 'user-plus-fill',
    import: 'address-book-fill',
    addGroupClass: 'users-three-fill',
    ic_camera: 'camera-fill',
    ic_files: 'file-fill',
    ic_gallery: 'image-fill',
    qrCode: 'qr-code-bold',
    back: 'arrow-left-bold',
    options: 'dots-three-vertical-bold',
    rightArrow: 'caret-right-bold',
  }),
  addMenuReimagine: draw({
    workout: 'barbell',
    photos: 'camera',
    appointments: 'calendar-check',
    'body-stats': 'ruler',
    fms: 'person-arms-spread',
    cardio: 'person-simple-run',
    meals: 'fork-knife',
    waterGlass: 'drop',
    sleep: 'moon',
  }),
  cardio: draw({
    run: 'person-simple-run-fill',
    walk: 'person-simple-walk-fill',
    elliptical: 'sneaker-move-fill',
    ride: 'person-simple-bike-fill',
    row: 'boat-fill',
    stairs: 'steps-bold',
    swim: 'person-simple-swim-fill',
    hike: 'person-simple-hike-fill',
    jumpRope: 'infinity-bold',
    other: 'heartbeat-fill',
  }),
} satisfies PictureTable;
