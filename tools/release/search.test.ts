import path from 'node:path';
import { findForeign } from './search';

test('a release whose page still shows the maker’s logo isn’t sound', () => {
  expect(findForeign(path.resolve(__dirname, '../../public'), {})).toEqual(['index.html: M27 48h8l7-15']);
});
