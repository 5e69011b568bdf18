type Text = string | null | undefined;

/** Leaves an empty field alone: one that has to be filled is checked by `isNotEmpty` as well. */
const unlessEmpty = (isValid: (text: string) => boolean) => (text: Text) => !text || isValid(text);
/** Checks the number that the text begins with, so that "12kg" is 12. */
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

/** Ten digits, with or without separators. Each bracket may stand without the other. */
export const isXOLPhoneNumber = unlessEmpty((text) => /^\(?\d{3}\)?[-.\s]?\d{3}[-.\s]?\d{4}$/.test(text));
export const isXOLPhoneExtension = unlessEmpty((text) => /^\d{1,4}$/.test(text));
/** Digits with at most one decimal point, wherever it stands while the number is being typed. */
export const isWeightValid = unlessEmpty((text) => /^\d*\.?\d*$/.test(text));

const ATOM = "[\\w!#$%&'*+/=?^`{|}~-]+";
const LABEL = '[a-z\\d](?:[a-z\\d-]{0,61}[a-z\\d])?';
const EMAIL = new RegExp(`^(?=.{1,254}$)(?=.{1,64}@)${ATOM}(?:\\.${ATOM})*@(?:${LABEL}\\.)+(?=..)${LABEL}$`, 'i');
/** An address as the Internet's mail standards write it, on a host with a full name. */
export const isEmail = (text: Text) => EMAIL.test(text ?? '');

/** The number with two decimals, as text. */
export const convertToFixed = (text: string) => Number.parseFloat(text).toFixed(2);
