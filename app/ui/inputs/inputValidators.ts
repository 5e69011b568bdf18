type Text = string | null | undefined;

/** Accepts an empty text. Required fields need `isNotEmpty` as well. */
const unlessEmpty = (isValid: (text: string) => boolean) => (text: Text) => !text || isValid(text);
/** Checks the number at the start of the text, so that "12kg" counts as 12. */
const numberIs = (isValid: (number: number) => boolean) => unlessEmpty((text) => isValid(Number.parseFloat(text)));

export const isNotEmpty = (text: Text) => !!text?.trim();

export const lessThan = (bound: number) => numberIs((number) => number < bound);
export const moreThan = (bound: number) => numberIs((number) => number > bound);
export const max = (bound: number) => numberIs((number) => number <= bound);
export const min = (bound: number) => numberIs((number) => number >= bound);
export const isNumber = numberIs(Number.isFinite);
export const isLessThanThousand = lessThan(1000);
export const isNotZero = (text: string) => !text.trim() || !!Number.parseFloat(text);
export const isServerTimeLimitValid = (duration: number) => duration < 900_000;

export const maxLength = (bound: number) => (text: string) => text.length <= bound;

/** Accepts ten digits, with or without separators. Either bracket may be missing. */
export const isXOLPhoneNumber = unlessEmpty((text) => /^\(?\d{3}\)?[-.\s]?\d{3}[-.\s]?\d{4}$/.test(text));
export const isXOLPhoneExtension = unlessEmpty((text) => /^\d{1,4}$/.test(text));
/** Accepts digits with at most one decimal point, also at the end, as in a number that is still being typed. */
export const isWeightValid = unlessEmpty((text) => /^\d*\.?\d*$/.test(text));

const ATOM = "[\\w!#$%&'*+/=?^`{|}~-]+";
const LABEL = '[a-z\\d](?:[a-z\\d-]{0,61}[a-z\\d])?';
const EMAIL = new RegExp(`^(?=.{1,254}$)(?=.{1,64}@)${ATOM}(?:\\.${ATOM})*@(?:${LABEL}\\.)+(?=..)${LABEL}$`, 'i');
/** Accepts an e-mail address as the Internet standards define it, with a full domain name. */
export const isEmail = (text: Text) => EMAIL.test(text ?? '');

/** Returns the number as text with two decimals. */
export const convertToFixed = (text: string) => Number.parseFloat(text).toFixed(2);
