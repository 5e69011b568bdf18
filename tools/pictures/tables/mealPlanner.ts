import type { PictureTable } from '../types';

/** Most of these pictures get their colour from the component that shows them. */
export default {
  mealPlanner: {
    meals: 'solid/utensils',
    fire: 'solid/fire',
    clock: 'regular/clock',
    regularTag: 'solid/tag',
    soupPlate: 'solid/bowl-food',
    warning: { glyph: 'solid/triangle-exclamation', color: '#D9822B' },
    'warning-outline': 'solid/circle-exclamation',
    pdf: { glyph: 'solid/file-pdf', size: 72, color: '#D12C47' },
    'calendar-blank': 'regular/calendar',
    refresh: 'solid/arrows-rotate',
    dot: 'regular/circle',
    'checkmark-circle': 'solid/circle-check',
    checkmark: 'solid/check',
    groceryList: 'solid/basket-shopping',
    bulb: 'regular/lightbulb',
    upload: 'solid/file-arrow-up',
  },
} satisfies PictureTable;
