import { thing } from '../scene';
import type { PictureTable } from '../types';

/** Most of these pictures get their colour from the component that shows them. */
export default {
  mealTracker: {
    mealThumbnailPlaceholder: { glyph: 'solid/utensils', size: 40, color: '#A9B2BC', fill: 0.5 },
    meals: 'solid/bowl-food',
    utensils: thing('bento-box', 50),
    edit: 'solid/pen',
    bulb: 'regular/lightbulb',
    mFP: 'solid/book-open',
    addBig: { glyph: 'solid/plus', size: 32 },
    changePhoto: 'solid/camera-rotate',
    capture: { glyph: 'regular/circle-dot', size: 72 },
    photoLibrary: 'regular/images',
    barcode: 'solid/barcode',
    barcodeManual: 'regular/keyboard',
    emptySearch: thing('magnifying-glass-tilted-left', 50),
    cameraTab: 'solid/camera',
    pastMealsTab: 'regular/clock',
    pastMealsTabActive: 'solid/clock',
    discoverTab: 'regular/compass',
    discoverTabActive: 'solid/compass',
    favoriteMealsTab: 'regular/heart',
    favoriteMealsTabActive: 'solid/heart',
    recipesMealsTab: 'regular/file-lines',
    recipesMealsTabActive: 'solid/file-lines',
  },
} satisfies PictureTable;
