import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';

/** Matches five capital letters in a row. Shorter words may be abbreviations, such as "FMS" or "HIIT". */
const SHOUTED = /\p{Lu}{5}/u;

/** Returns "MY GROUPS" as "My Groups". All titles are written like this, wherever their text comes from. */
export const withoutCapitals = <Title>(title: Title) =>
  typeof title === 'string' && title === title.toUpperCase() && SHOUTED.test(title)
    ? capitalizeFirstLetterOfString(title)
    : title;
