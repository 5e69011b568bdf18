/*
 * Checks the texts on product and link cards: prices in several currencies, coupons, billing
 * periods and decoded page titles. The price helpers get the same short currency list, which
 * overrides the format of the euro only.
 */
import { applyCoupon } from '@/common/money/money';
import { decode } from '@/feature/community/messenger/components/cards/decode';
import { formatDiscount, formatPrice, getFormattedPrice } from '@/feature/community/messenger/components/cards/prices';

/** This business has its own format for euros. */
const currencies = [{ code: 'eur', symbol: '€', isSymbolFirst: false, decimals: 2 }];

// Amounts are in the smallest unit: 28,000 cents are $280.00, the yen has no decimals, and the
// dinar has three, so 1500 becomes 1.500.
test.each([
  [28_000, 'USD', '$280.00'],
  [28_000, 'EUR', '280.00 €'],
  [1500, 'JPY', '¥1,500'],
  [1500, 'KWD', 'KWD 1.500'],
  [1999, undefined, '19.99'],
])('formats %s in %s', (amount, currency, text) => {
  // Turns the first whitespace character into a plain space, so a no-break space from the
  // formatter also matches.
  expect(formatPrice(currencies, amount, currency).replace(/\s/, ' ')).toBe(text);
});

test('a coupon never leads to a negative price or a fraction of a cent', () => {
  expect(applyCoupon(300, { amountOff: 500 })).toBe(0);
  // 25% off 1999 is 1499.25, which has to end up as the whole amount 1499.
  expect(applyCoupon(1999, { percentOff: 25 })).toBe(1499);
  expect(applyCoupon(1999)).toBe(1999);
  expect(formatDiscount(currencies, { amountOff: 500 }, 'USD')).toBe('$5.00 discount');
});

// The package has an interval too, but only the type `plan` leads to a period in the text.
test.each([
  [{ planType: 'free', amount: 900 }, 'Price: Free'],
  [{ planType: 'package', amount: 900, interval: 1, intervalType: 'month' }, 'Price: $9.00 / one time'],
  [{ planType: 'plan', amount: 900, interval: 1, intervalType: 'month' }, 'Price: $9.00 / month'],
  [{ planType: 'plan', amount: 900, interval: 3, intervalType: 'month' }, 'Price: $9.00 / 3 months'],
])('formats the price of %j', (plan, text) => {
  expect(getFormattedPrice(currencies, { planID: 1, currency: 'USD', ...plan })).toBe(text);
});

test('character references in a page’s title are decoded once, and unknown ones stay', () => {
  expect(decode('Fish &amp; chips, Tara&#39;s &#x1F35F; &lt;b&gt;')).toBe("Fish & chips, Tara's 🍟 <b>");
  // `&amp;lt;` becomes `&lt;` and no further, because replaced text isn't scanned again. The large
  // number lies beyond the last Unicode code point, 0x10FFFF.
  expect(decode('&amp;lt; &nbsp; &#99999999; R&D')).toBe('&lt; &nbsp; &#99999999; R&D');
});
