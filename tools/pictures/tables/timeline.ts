/*
 * Builds the timeline pictures from Phosphor icons. Events get a round badge in which the icon
 * shows the kind and the colour shows the outcome, while the thumbs-up pair stays plain.
 */
import { icons } from '../phosphor';
import type { Picture, PictureTable } from '../types';

/**
 * Teal stands for completed, grey for missed, gold for a PB or a goal hit, and blue for comments
 * and connected apps.
 */
const TEAL = '#2F7F79';
const BLUE = '#3B6FB6';
const GREY = '#8A94A0';
const GOLD = '#B7791F';

/** A badge next to a user's picture: a white icon on a colour that shows the result. */
const badge = (glyph: string, color: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64"><circle cx="32" cy="32" r="32" fill="#FFF"/>
    <circle cx="32" cy="32" r="28" fill="${color}"/>
    <svg x="12" y="12" width="40" height="40" viewBox="0 0 256 256" color="#FFF">${icons[glyph].body.replaceAll('currentColor', '#FFF')}</svg></svg>`,
  size: 20,
});
/**
 * Keeps currentColor, so the thumb can be tinted, whereas badge paints its icon white.
 */
const thumb = (glyph: string): Picture => ({
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 256 256">${icons[glyph].body}</svg>`,
  size: 24,
});

/**
 * In a badge the coloured disc has radius 28 on a white one of 32, which leaves a ring of 4 units,
 * or 1.25 at size 20.
 */
export default {
  timeline: {
    'workout-completed': badge('barbell-bold', TEAL),
    'workout-missed': badge('barbell-bold', GREY),
    'workout-PB': badge('barbell-bold', GOLD),
    'workout-comment': badge('barbell-bold', BLUE),
    'cardio-completed': badge('sneaker-move-fill', TEAL),
    'cardio-missed': badge('sneaker-move-fill', GREY),
    'cardio-PB': badge('sneaker-move-fill', GOLD),
    'cardio-comment': badge('sneaker-move-fill', BLUE),
    'other-completed': badge('check-bold', TEAL),
    goalHit: badge('target-bold', GOLD),
    'icon-alert': badge('warning-fill', '#C2453D'),
    'icon-pay': badge('currency-dollar-bold', TEAL),
    'icon-fitbit': badge('watch-fill', BLUE),
    'icon-facebook': badge('users-fill', BLUE),
    'icon-mfp': badge('notebook-fill', BLUE),
    'icon-nokia': badge('bathroom-scale-fill', BLUE),
    nutritionTracking: badge('fork-knife-fill', TEAL),
    outlinedThumbsUp: thumb('thumbs-up'),
    filledThumbsUp: thumb('thumbs-up-fill'),
  },
} satisfies PictureTable;
