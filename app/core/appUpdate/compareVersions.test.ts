import { compareVersions } from '@/core/appUpdate/compareVersions';

test.each([
  ['5.10.0', '5.9.9', false],
  ['5.9.9', '5.10.0', true],
  ['5.9', '5.9.1', true],
  ['5.9.1', '6', true],
  ['6.0.0', '5.9.9', false],
  ['6.0.0', '6.0.0.1', false],
  ['6.0.0', '6.0.0', false],
  ['6.0.0', 'soon', false],
  ['6.0.0', '6.x.1', false],
])('with %s installed and %s in the store, a newer version is available: %s', (current, latest, newer) => {
  expect(compareVersions(current, latest)).toBe(newer);
});
