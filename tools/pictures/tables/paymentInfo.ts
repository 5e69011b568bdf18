/*
 * Defines the card pictures once and derives a single-colour set from them, so both groups always
 * have the same keys.
 */
import type { Picture, PictureTable } from '../types';

const size: [number, number] = [48, 34];
const card = (glyph: string, color: string): Picture => ({ glyph, size, color, fill: 1 });
const brands = {
  ic_visa: card('brands/cc-visa', '#1A1F71'),
  ic_mastercard: card('brands/cc-mastercard', '#C2410C'),
  ic_amex: card('brands/cc-amex', '#016FD0'),
  ic_discover: card('brands/cc-discover', '#B4530A'),
  ic_generic: card('solid/credit-card', '#6D6A6A'),
};
const slate = '#424D5A';

/**
 * The new color follows the spread and so replaces the brand's own: ic_visa goes from #1A1F71 to
 * #424D5A.
 */
export default {
  /** All cards in one colour, to match the classic look. */
  paymentCard: Object.fromEntries(
    Object.entries(brands).map(([name, picture]) => [name, { ...(picture as object), color: slate }]),
  ),
  paymentCardReimagine: brands,
  paymentInfo: { eft: card('solid/building-columns', slate) },
} satisfies PictureTable;
