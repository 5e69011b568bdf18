import { firstValueFrom, of } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import { findByName } from '@/common/user/findByName';
import { searchData } from '@/ui/inputs/useSearchData';

test.each([
  ["O'Brien", 'o’bri'],
  ['O’Brien', "O'Brien"],
  ['Dwayne "Rocky" Moss', '“rocky”'],
  ['Push - Pull', 'push – pull'],
  ['Abs...', 'abs…'],
])('%s is found by %s, whichever phone has typed them', (name, search) => {
  const person = { firstName: 'Ann', lastName: name };
  expect(findByName([person], search)).toEqual([person]);
  expect(searchData([{ name }], 'name', search)).toEqual([{ name }]);
});

test('the server is asked with plain signs, too, but only where nothing is written as it was typed', async () => {
  const names = ["Farmer's walk", 'Mom’s stretch'];
  const asked: string[] = [];
  const search = (text: string, start = 0) => {
    const ask$ = (wanted: string) => {
      asked.push(wanted);
      const found = names.filter((name) => name.includes(wanted));
      return of({ found: found.slice(start), total: found.length });
    };
    return firstValueFrom(searchEither$(text, ask$, ({ total }) => total));
  };
  expect((await search('r’s')).found).toEqual(["Farmer's walk"]);
  expect((await search('m’s')).found).toEqual(['Mom’s stretch']);
  expect((await search('m’s', 1)).found).toEqual([]);
  expect(asked).toEqual(['r’s', "r's", 'm’s', 'm’s']);
});
