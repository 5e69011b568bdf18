/*
 * Describes a coloured badge for each kind of goal and a smaller one for a reached goal.
 */
import type { Picture, PictureTable } from '../types';

/**
 * Puts a strong glyph on a pale circle of a similar hue; 'goal-done' reverses this with white on
 * solid green, at half the size.
 */
const kind = (glyph: string, color: string, ground: string): Picture => ({
  glyph,
  size: 40,
  color,
  on: { shape: 'circle', color: ground },
});

export default {
  /** By kind of goal. */
  goals: {
    'goal-weight': kind('solid/weight-scale', '#0F70D7', '#E4F1FD'),
    'goal-nutrition': kind('solid/utensils', '#1A7F55', '#DFF4EA'),
    customGoal: kind('solid/bullseye', '#B5530A', '#FFEDDC'),
    fitnessGoal: kind('solid/dumbbell', '#7A3FB0', '#F0E4FA'),
    customHabitGoal: kind('solid/repeat', '#0B7285', '#DDF3F7'),
    'goal-done': { glyph: 'solid/check', size: 20, color: '#FFFFFF', on: { shape: 'circle', color: '#1E9E6A' } },
  },
} satisfies PictureTable;
