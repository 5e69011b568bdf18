import { draw } from '../phosphor';
import { scene } from '../scene';
import type { PictureTable } from '../types';

/** For rows and headers, which set the colour. */
export default {
  exercises: draw({
    uploading: 'cloud-arrow-up-fill',
    uploadFailed: 'cloud-warning-fill',
    sort: 'sort-ascending-bold',
    filter: 'faders-bold',
    removeFilter: 'x-circle-fill',
    takeVideo: 'video-camera-bold',
    pickVideo: 'film-strip-bold',
    blank: 'note-pencil-bold',
    close: 'x-bold',
  }),
  exerciseVideo: { addVideo: scene('movie-camera', 'person-lifting-weights') },
  exerciseOptions: draw({ tag: 'tag-fill' }),
  exerciseItem: draw({
    selected: 'check-circle-fill',
    nonSelected: 'plus-circle-bold',
    nonSelectedDot: 'dot-outline-fill',
    checkMark: 'check-fat-fill',
    checked: 'check-square-fill',
  }),
  importScreen: draw({
    folder: 'folder-fill',
    program: 'clipboard-text-fill',
    phase: 'calendar-dots-fill',
    workout: 'barbell-bold',
  }),
} satisfies PictureTable;
