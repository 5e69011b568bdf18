/*
 * Supplies one pale backdrop as the default class image.
 */
import { paleBackdrop } from '../scene';
import type { PictureTable } from '../types';

export default {
  classOffering: { defaultImage: paleBackdrop('person-in-lotus-position') },
} satisfies PictureTable;
