/*
 * Describes the calendar's status badges, day markers, subtitle icons and target icons. Small
 * helpers fix the size and colours of each family, so an entry usually names a glyph and nothing
 * more. Shapes drawn by hand go through line or kettlebell and get their size and colour in the
 * entry itself.
 */
import type { Picture, PictureTable } from '../types';

const blue = '#0F70D7';
const green = '#1E9E6A';
const grey = '#66727F';

/** Light colours for planned events. Completed events have filled colours. */
const planned = (glyph: string): Picture => ({
  glyph,
  size: 36,
  color: blue,
  on: { shape: 'circle', color: '#E4F1FD' },
});
/**
 * The counterpart of planned: the same glyph in white on solid green. Pairs such as
 * icScheduledworkout and icWorkoutTracked should keep the same glyph, so that the circle alone
 * tells them apart.
 */
const done = (glyph: string): Picture => ({ glyph, size: 36, color: '#FFFFFF', on: { shape: 'circle', color: green } });
/**
 * Takes both colours from the caller, because appointments, group classes and external events
 * differ by kind and not by progress.
 */
const booked = (glyph: string, color: string, ground: string): Picture => ({
  glyph,
  size: 36,
  color,
  on: { shape: 'circle', color: ground },
});
/**
 * Has no circle behind it, so the colour given here is that of the glyph itself.
 */
const redesigned = (glyph: string, color: string): Picture => ({ glyph, size: 28, color, fill: 0.9 });
const target = (glyph: string): Picture => ({ glyph, size: 22, color: grey });
/**
 * Like target in the same grey, but at 14 instead of 22.
 */
const inText = (glyph: string): Picture => ({ glyph, size: 14, color: grey });

/**
 * Strokes an open or closed path without filling it. The colour stays currentColor, and the entry
 * supplies the real one.
 */
const line = (path: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="2" stroke-linecap="round"><path d="${path}"/></svg>`;

/**
 * The handle is an outline and the body is a filled shape. The svg element fills by default, so
 * the handle's path has to switch the fill off and set its own stroke.
 */
const kettlebell = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="currentColor"><path d="M8.6 9.5L7.4 5.4Q6.900 2.5 9.700 2.5h4.6q2.800 0 2.300 2.900L15.4 9.5" fill="none" stroke="currentColor" stroke-width="2.2"/><path d="M12 7.8a7 7 0 0 1 4.700 12.2q-.7 1.5-1.700 1.5H9q-1 0-1.700-1.5A7 7 0 0 1 12 7.8z"/></svg>`;

/**
 * The untracked marker is a circle made of two half arcs, from (21, 12) to (3, 12) and back,
 * because a single SVG arc that ends where it starts draws nothing. Each key with a slash, such as
 * 'targetIcons/habits', is a separate table and not a level inside targetIcons.
 */
export default {
  status: {
    icScheduledworkout: planned('solid/dumbbell'),
    icWorkoutTracked: done('solid/dumbbell'),
    icCardioScheduled: planned('solid/heart-pulse'),
    icCariotracked: done('solid/heart-pulse'),
    icStatscheduled: planned('solid/clipboard-list'),
    icStatsTracked: done('solid/clipboard-list'),
    icProgressphotoscheduled: planned('solid/camera'),
    icPhotoTracked: done('solid/camera'),
    icNutrition: planned('solid/utensils'),
    icNutritionTracked: done('solid/utensils'),
    icHabitScheduled: planned('solid/repeat'),
    icHabitTracked: done('solid/repeat'),
    appointment: booked('solid/calendar-day', '#B5530A', '#FFEDDC'),
    groupClass: booked('solid/people-group', '#7A3FB0', '#F0E4FA'),
    externalEvent: booked('solid/link', '#4A5563', '#E9EDF2'),
  },
  calendar: {
    icFmsScheduled: planned('solid/child-reaching'),
    icFmsTracked: done('solid/child-reaching'),
    untracked: { drawing: line('M21 12a9 9 0 1 1-18 0a9 9 0 1 1 18 0'), size: 28, color: '#B6B4B5' },
    tracked: redesigned('solid/circle-check', '#3AA771'),
    appointment: redesigned('solid/calendar-day', '#D48943'),
    fitnessClass: redesigned('solid/people-group', '#357BCE'),
    nextArrow: { drawing: line('M9 5l7 7-7 7'), size: 20, color: '#6D6A6A' },
    add: { drawing: line('M12 4v16M4 12h16'), size: 20 },
  },
  'calendar/subtitleElements': {
    'rpe-difficulty': inText('solid/comment'),
    'rpe-difficulty_2': inText('solid/stopwatch'),
    'rpe-difficulty_3': inText('solid/route'),
    'rpe-difficulty_4': inText('solid/gauge-high'),
  },
  targetIcons: {
    'kettlebell-only': { drawing: kettlebell, size: 22, color: grey },
    'custom-goal': target('solid/heart-pulse'),
    'body-weight': target('solid/weight-scale'),
    photos: target('solid/image'),
    'on-white': target('solid/bowl-food'),
    fms: target('solid/person-rays'),
    'calendar-regular': target('regular/calendar'),
    'custom-form': target('solid/list-check'),
  },
  'targetIcons/habits': {
    customHabit: target('solid/bullseye'),
    eatProtein: target('solid/drumstick-bite'),
    eatGoodFat: target('solid/fish'),
    eatComplexCarb: target('solid/wheat-awn'),
    eatVeggie: target('solid/carrot'),
    followPortionGuide: target('solid/hand'),
    practiceEatingSlowly: target('solid/hourglass-half'),
    almostFull: target('solid/plate-wheat'),
    prepareYourOwnMeal: target('solid/kitchen-set'),
    drinkOnlyZeroCalorieDrink: target('solid/glass-water'),
    abstainFromAlcohol: target('solid/wine-glass-empty'),
    takeAMoreActiveRoute: target('solid/stairs'),
    makeItEasierToWorkout: target('solid/shirt'),
    doAnEnjoyableActivity: target('solid/face-smile'),
    recruitSocialSupport: target('solid/user-group'),
    rewardYourselfAfterAWorkout: target('solid/gift'),
    prioritizeSelfCare: target('solid/spa'),
    celebrateAWin: target('solid/trophy'),
    digitalDetoxOneHourBeforeBed: target('solid/mobile-screen-button'),
    practiceBedtimeRitual: target('solid/moon'),
    getStepsIn: target('solid/shoe-prints'),
    keepHydrated: target('solid/bottle-water'),
    mindfull: target('solid/brain'),
    journal: target('solid/book'),
    mealPrep: target('solid/jar'),
  },
} satisfies PictureTable;
