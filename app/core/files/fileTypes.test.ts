import { formatBytes, getFileType, withExtension } from '@/core/files/fileTypes';
import { localFileName } from '@/core/files/localFileName';

test.each([
  ['application/pdf', 'pdf'],
  ['image/heic', 'image'],
  ['application/vnd.openxmlformats-officedocument.wordprocessingml.document', 'word'],
  ['application/vnd.openxmlformats-officedocument.spreadsheetml.sheet', 'excel'],
  ['application/vnd.openxmlformats-officedocument.presentationml.presentation', 'powerpoint'],
  ['TEXT/CSV', 'excel'],
  ['application/zip', 'file'],
  [undefined, 'file'],
])('%s is shown as %s', (contentType, kind) => {
  expect(getFileType(contentType)).toBe(kind);
});

test.each([
  ['Meal plan 12.05', 'application/pdf', 'Meal plan 12.05.pdf'],
  ['Meal plan.PDF', 'application/pdf', 'Meal plan.PDF'],
  ['Lunch.jpeg', 'image/jpeg', 'Lunch.jpeg'],
  ['Your plan', 'text/html', 'Your plan'],
])('%s with type %s is stored as %s', (name, contentType, kept) => {
  expect(withExtension(name, contentType)).toBe(kept);
});

test('a file name from another user never leads out of its folder', () => {
  const names = [
    'Plan.pdf',
    '../../databases/user.db',
    'C:\\Windows\\win.ini',
    'a\u0000b\n.pdf',
    '..',
    `${'x'.repeat(300)}.pdf`,
  ];
  const local = names.map(localFileName);
  expect(local.slice(0, 5)).toEqual(['Plan.pdf', 'user.db', 'win.ini', 'a_b_.pdf', '.']);
  expect(local[5]).toMatch(/^x{56}\.pdf$/);
});

test('formats file sizes', () => {
  expect([0, 999, 1500, 12_400, 9_960_000].map(formatBytes)).toEqual(['0 B', '999 B', '1.5 kB', '12 kB', '10.0 MB']);
});
