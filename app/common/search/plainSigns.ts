import { type Observable, of, switchMap } from 'rxjs';

/** The quotes, dashes and dots that iPhones insert automatically, and the plain characters that most names contain. */
const plainSigns: Record<string, string> = {
  '‘': "'",
  '’': "'",
  '“': '"',
  '”': '"',
  '„': '"',
  '–': '-',
  '—': '-',
  '…': '...',
};

/**
 * Replaces these characters with plain ones. Apply it to the name as well as to the search text, since both may have been typed
 * on an iPhone.
 */
export const withPlainSigns = (text: string) => text.replace(/[‘’“”„–—…]/g, (sign) => plainSigns[sign]);

/** Prepares a text for comparison in a search. */
export const toSearchable = (text: string) => withPlainSigns(text).toLowerCase();

export const isFoundIn = (text: string, search: string) => toSearchable(text).includes(toSearchable(search));

/**
 * Searches on the server for the text as typed and, if nothing matches, with plain characters. `totalOf` must return the total
 * of all pages, since the last page can be empty.
 */
export const searchEither$ = <Found>(
  search: string,
  ask$: (search: string) => Observable<Found>,
  totalOf: (found: Found) => number,
) => {
  const plain = withPlainSigns(search);
  return plain === search
    ? ask$(search)
    : ask$(search).pipe(switchMap((found) => (totalOf(found) ? of(found) : ask$(plain))));
};
