/*
 * Pairs a weightlifting backdrop with a shopping cart for emptyProduct.
 */
import { backdrop, thing } from '../scene';
import type { PictureTable } from '../types';

export default {
  shop: { shopImage: backdrop('woman-lifting-weights'), emptyProduct: thing('shopping-cart', 50) },
} satisfies PictureTable;
