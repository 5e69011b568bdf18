/* The global objects for the app's code. A phone's JavaScript engine has those of the language, but none of a browser. */

const LANGUAGE = `
  Object Function Array Number parseFloat parseInt Infinity NaN undefined Boolean String Symbol Date Promise RegExp Error
  AggregateError EvalError RangeError ReferenceError SyntaxError TypeError URIError JSON Math Map Set WeakMap WeakSet WeakRef
  ArrayBuffer DataView Uint8Array Int8Array Uint16Array Int16Array Uint32Array Int32Array Float32Array Float64Array
  Uint8ClampedArray BigUint64Array BigInt64Array BigInt Proxy Reflect decodeURI decodeURIComponent encodeURI
  encodeURIComponent escape unescape eval isFinite isNaN`;

/** Functions that browsers have, or will have, but phones don't. They are deleted, so that calls to them fail as on a phone. */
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

/**
 * Date formats that browsers can read but phones can't: "Dec 31, 2026", "31 Dec 2026", "12/31/2026" and "2026-12-31 10:00 AM".
 */
const UNREADABLE = /^\w+ \d|^\d+ \w|\/|:\d\d [^G]/;
const read = (value: unknown) => (typeof value === 'string' && UNREADABLE.test(value) ? Number.NaN : value);
page.Date = new Proxy(Date, {
  construct: (known, values, target) => Reflect.construct(known, values.map(read), target),
});

/** The global object of the app's code. */
export const phone: Record<string, any> = {};
for (const name of LANGUAGE.trim().split(/\s+/)) phone[name] = page[name];
const { Collator, DateTimeFormat, NumberFormat, getCanonicalLocales } = Intl;
phone.Intl = { Collator, DateTimeFormat, NumberFormat, getCanonicalLocales };
// The app must not use this name for anything else.
page.phone$ = phone;

for (const name of LACKING.trim().split(/\s+/)) {
  const [last, ...owners] = name.split('.').reverse();
  const owner = owners.reduceRight((from, key) => from?.[key], page);
  if (owner) Reflect.deleteProperty(owner, last);
}

declare global {
  /** The operating system of the simulated phone. */
  const OS: 'android' | 'ios';
  /** The files that are installed with the app. */
  const installed: {
    /** The file names of pictures and fonts in the page, by the names that the app uses. */
    assets: Record<string, string>;
    /** The texts of the files, by name. */
    files: Record<string, string>;
    /** The names of native modules that this system doesn't have. */
    absent: string[];
  };
  /** The delay with which the app's code gets events, in milliseconds. */
  var scriptsLate: number | undefined;
}
export const isIOS = OS === 'ios';
