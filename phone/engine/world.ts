/* The world in which the app's code runs: a phone's engine has the language, and nothing of a browser. */

const LANGUAGE = `
  Object Function Array Number parseFloat parseInt Infinity NaN undefined Boolean String Symbol Date Promise RegExp Error
  AggregateError EvalError RangeError ReferenceError SyntaxError TypeError URIError JSON Math Map Set WeakMap WeakSet WeakRef
  ArrayBuffer DataView Uint8Array Int8Array Uint16Array Int16Array Uint32Array Int32Array Float32Array Float64Array
  Uint8ClampedArray BigUint64Array BigInt64Array BigInt Proxy Reflect decodeURI decodeURIComponent encodeURI
  encodeURIComponent escape unescape eval isFinite isNaN`;

/** Of what all browsers have, or will have. Whatever calls it fails on phones. */
const LACKING = `
  Array.fromAsync Array.prototype.toSorted ArrayBuffer.prototype.resize ArrayBuffer.prototype.transfer
  ArrayBuffer.prototype.transferToFixedLength DataView.prototype.getFloat16 DataView.prototype.setFloat16
  Iterator.prototype.drop Iterator.prototype.every Iterator.prototype.filter Iterator.prototype.find
  Iterator.prototype.flatMap Iterator.prototype.forEach Iterator.prototype.includes Iterator.prototype.join
  Iterator.prototype.map Iterator.prototype.reduce Iterator.prototype.some Iterator.prototype.take
  Iterator.prototype.toArray Map.groupBy Map.prototype.getOrInsert Map.prototype.getOrInsertComputed Math.f16round
  Math.sumPrecise Object.groupBy Promise.try Promise.withResolvers RegExp.escape Uint8Array.fromBase64 Uint8Array.fromHex
  Uint8Array.prototype.setFromBase64 Uint8Array.prototype.setFromHex Uint8Array.prototype.toBase64
  Uint8Array.prototype.toHex Uint8Array.prototype.__proto__.toReversed Uint8Array.prototype.__proto__.toSorted
  Uint8Array.prototype.__proto__.with WeakMap.prototype.getOrInsert WeakMap.prototype.getOrInsertComputed
  Intl.DateTimeFormat.prototype.formatRange Intl.DateTimeFormat.prototype.formatRangeToParts
  Intl.NumberFormat.prototype.formatRange Intl.NumberFormat.prototype.formatRangeToParts`;

const page: Record<string, any> = window;

/** Browsers also read dates such as "Dec 31, 2026", "31 Dec 2026", "12/31/2026" and "2026-12-31 10:00 AM". */
const UNREADABLE = /^\w+ \d|^\d+ \w|\/|:\d\d [^G]/;
const read = (value: unknown) => (typeof value === 'string' && UNREADABLE.test(value) ? Number.NaN : value);
page.Date = new Proxy(Date, {
  construct: (known, values, target) => Reflect.construct(known, values.map(read), target),
});

/** What the app's code takes for its global object. */
export const phone: Record<string, any> = {};
for (const name of LANGUAGE.trim().split(/\s+/)) phone[name] = page[name];
const { Collator, DateTimeFormat, NumberFormat, getCanonicalLocales } = Intl;
phone.Intl = { Collator, DateTimeFormat, NumberFormat, getCanonicalLocales };
// Under a name that nothing in the app has.
page.phone$ = phone;

for (const name of LACKING.trim().split(/\s+/)) {
  const [last, ...owners] = name.split('.').reverse();
  const owner = owners.reduceRight((from, key) => from?.[key], page);
  if (owner) Reflect.deleteProperty(owner, last);
}

declare global {
  /** Which phone this is. */
  const OS: 'android' | 'ios';
  /** What came with the app. */
  const installed: {
    /** Where the page has the pictures and fonts, by their names. */
    assets: Record<string, string>;
    /** Name to text. */
    files: Record<string, string>;
    /** The native modules that this system lacks. */
    absent: string[];
  };
  /** By how many milliseconds the app's scripts hear of things late. */
  var scriptsLate: number | undefined;
}
export const isIOS = OS === 'ios';
