import { capitalizeFirstLetterOfString } from '@/ui/list/capitalizeFirstLetterOfString';

/** A word all in capitals that is no "FMS" or "HIIT". */
const SHOUTED = /\p{Lu}{5}/u;

/** "MY GROUPS" as "My Groups": how titles are written, wherever their text comes from. */
export const withoutCapitals = <Title>(title: Title) =>
  typeof title === 'string' && title === title.toUpperCase() && SHOUTED.test(title)
    ? capitalizeFirstLetterOfString(title)
    : title;
