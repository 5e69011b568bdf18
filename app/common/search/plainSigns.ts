import { type Observable, of, switchMap } from 'rxjs';

/** What iPhones type by themselves, and what most names are written with. */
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

/** Both a name and what is looked for in it take this way, since either may have been typed on an iPhone. */
export const withPlainSigns = (text: string) => text.replace(/[‘’“”„–—…]/g, (sign) => plainSigns[sign]);

/** A text as searches compare it. */
export const toSearchable = (text: string) => withPlainSigns(text).toLowerCase();

export const isFoundIn = (text: string, search: string) => toSearchable(text).includes(toSearchable(search));

/**
 * Has the server look for a text as it was typed and, where nothing is written so, with plain signs. The total tells, since
 * the last page of what was found may be empty.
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
