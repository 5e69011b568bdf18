/*
 * Pins down the colour helpers with literal inputs and results, so a change in rounding, letter
 * case or the handling of invalid colours shows up here. Most of the helpers read colours through
 * React Native's own parser, which is why names and rgba() appear beside hex codes, while
 * `hexToRGBA` reads the digits itself and has its own table.
 */
import {
  adjustColorLightness,
  changeOpacity,
  checkContrastCompliance,
  darkenForWhite,
  getValueByKey,
  hexToRGBA,
  parseColor,
  toHexWithAlpha,
} from '@/common/theme/colorUtils';

// The new opacity replaces the old one and is limited to 0 to 1: 0.8 * 255 = 204, which is "cc",
// and 1.5 ends as "ff".
test.each([
  ['#241F20', 0.8, '#241f20cc'],
  ['#241f2080', 0.4, '#241f2066'],
  ['rgba(0, 0, 255, 0.1)', 1.5, '#0000ffff'],
  ['red', -1, '#ff000000'],
  ['transparent', 1, '#000000ff'],
  ['no colour', 0.5, 'no colour'],
])('%s with an opacity of %s', (color, opacity, expected) => {
  expect(changeOpacity(color, opacity)).toBe(expected);
  // An invalid colour comes back in its own letter case, so only the other rows expect capitals.
  expect(toHexWithAlpha(color, opacity)).toBe(expected === color ? color : expected.toUpperCase());
});

test('parses a colour, or returns the fallback', () => {
  expect(parseColor('red', null)).toBe('#ff0000ff');
  expect(parseColor('no colour', 'fallback')).toBe('fallback');
  expect(parseColor(undefined, null)).toBeNull();
  // The default opacity gives 0.12 * 255 = 30.6, rounded to 31, which is "1F".
  expect(toHexWithAlpha('#357bce')).toBe('#357BCE1F');
});

// "#f0A" is first doubled to "#ff00AA". Eight digits give black even though the colour is valid.
test.each([
  ['#FF5C6E', 0.45, 'rgba(255,92,110,0.45)'],
  ['#f0A', 1, 'rgba(255,0,170,1)'],
  ['#241f20cc', 1, 'rgba(0,0,0,1)'],
  ['transparent', 0.5, 'rgba(0,0,0,0.5)'],
])('%s with an alpha of %s as rgba()', (color, alpha, expected) => {
  expect(hexToRGBA(color, alpha)).toBe(expected);
});

// Each channel stops at 0 or 255, and an invalid colour counts as black, so adding 16 gives
// "#101010".
test.each([
  ['#357BCE', 40, '#5da3f6'],
  ['#F0F0F0', 40, '#ffffff'],
  ['#101010', -40, '#000000'],
  ['no colour', 16, '#101010'],
])('%s made lighter by %s', (color, amount, expected) => {
  expect(adjustColorLightness(color, amount)).toBe(expected);
});

test('calculates the contrast of two colours', () => {
  const blue = checkContrastCompliance('white', '#357BCE');
  expect(blue.contrastRatio).toBeCloseTo(4.31, 2);
  expect(blue).toMatchObject({
    normalText: { AA: false, AAA: false },
    largeText: { AA: true, AAA: false },
    uiComponents: { AA: true },
  });
  expect(checkContrastCompliance('black', 'white')).toMatchObject({ contrastRatio: 21, normalText: { AAA: true } });
  expect(checkContrastCompliance('no colour', 'white')).toMatchObject({
    contrastRatio: 0,
    uiComponents: { AA: false },
  });
});

test('gets a value by its path, if there is one', () => {
  const theme = { appBar: { title: { color: 'red' }, height: 0 } };
  expect(getValueByKey(theme, 'appBar.title.color', 'tint')).toEqual({ tint: 'red' });
  // A value of 0 counts as no value.
  expect(getValueByKey(theme, 'appBar.height', 'tint')).toEqual({});
  expect(getValueByKey(theme, 'bottomBar.title.color', 'tint')).toEqual({});
});

test('a light colour is darkened until lines are visible on white', () => {
  expect(checkContrastCompliance('#FFCA10', 'white').contrastRatio).toBeLessThan(1.6);
  for (const light of ['#FFCA10', '#FFFFFF', 'yellow']) {
    const { contrastRatio } = checkContrastCompliance(darkenForWhite(light), 'white');
    // Each step keeps 95% of every channel, so the result lands just above 3.
    expect(contrastRatio).toBeGreaterThanOrEqual(3);
    expect(contrastRatio).toBeLessThan(3.5);
  }
  expect(['#0F70D7', 'no colour'].map(darkenForWhite)).toEqual(['#0F70D7', 'no colour']);
});
