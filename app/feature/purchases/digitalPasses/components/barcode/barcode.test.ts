import { encodeCode128 } from '@/feature/purchases/digitalPasses/components/barcode/code128';

const sum = (widths: number[]) => widths.reduce((total, width) => total + width, 0);

/** A wrong digit in the table would change a symbol's width, or make it equal to another symbol. */
test('every character and every pair of digits has its own symbol', () => {
  const symbolOf = (text: string) => encodeCode128(text).slice(6, 12);
  const characters = Array.from({ length: 95 }, (_, index) => symbolOf(`${String.fromCharCode(32 + index)}x`));
  const pairs = Array.from({ length: 100 }, (_, index) => symbolOf(String(index).padStart(2, '0')));
  for (const symbols of [characters, pairs]) {
    expect(new Set(symbols.map(String)).size).toBe(symbols.length);
    expect(symbols.filter((widths) => sum(widths) !== 11)).toEqual([]);
  }
});
