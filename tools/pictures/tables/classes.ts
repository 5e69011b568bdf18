/*
 * Describes the icons and illustrations of the class screens. The line icons go through draw as
 * pairs of picture name and Phosphor name, and are spread next to a larger pin and three scenes
 * made of two images each. Keys must stay distinct across both groups.
 */
import { draw } from '../phosphor';
import { scene } from '../scene';
import type { PictureTable } from '../types';

export default {
  classes: {
    ...draw({
      calendar: 'calendar-dots',
      time: 'clock',
      checkmark: 'check-circle-fill',
      unchecked: 'circle',
      downArrow: 'caret-down',
      marker: 'map-pin',
      door: 'door-open',
      level: 'chart-bar',
      dateRange: 'calendar-check',
      instructor: 'user-circle-gear',
      classType: 'barbell',
      refresh: 'arrows-clockwise',
      clubLocation: 'buildings',
      trainer: 'chalkboard-teacher',
      users: 'users-three',
      camera: 'video-camera',
      download: 'printer',
    }),
    pinLarge: { glyph: 'solid/location-dot', size: 44 },
    fitnessClass: scene('person-in-lotus-position', 'calendar'),
    emptySearch: scene('magnifying-glass-tilted-left', 'calendar'),
    checkInHistory: scene('spiral-calendar', 'check-mark'),
  },
} satisfies PictureTable;
