/** @jest-environment jsdom */
import { UIManager } from 'react-native';
import { measureTogether } from './measureTogether.web';

jest.mock('react-native', () => require('react-native-web'));

type Layout = Partial<Record<'offsetLeft' | 'offsetTop' | 'offsetWidth' | 'offsetHeight' | 'clientTop', number>>;
/** Sets a view's layout, because the test's document doesn't calculate any. */
const place = (within: HTMLElement, { scrollTop = 0, ...layout }: Layout & { scrollTop?: number }) => {
  const view = document.createElement('div');
  const values = { offsetLeft: 0, offsetTop: 0, clientLeft: 0, clientTop: 0, ...layout, offsetParent: within };
  for (const [name, value] of Object.entries(values)) Object.defineProperty(view, name, { value, writable: true });
  within.append(view);
  view.scrollTop = scrollTop;
  return view;
};
const measure = (view: HTMLElement | null, callback: (...layout: number[]) => void) =>
  (UIManager.measure as unknown as (of: HTMLElement | null, then: typeof callback) => void)(view, callback);

test('reports the layouts of all views before any callback changes them', async () => {
  measureTogether();
  Object.defineProperty(document.body, 'offsetTop', { value: 0 });
  const list = place(document.body, { offsetTop: 100, clientTop: 1, scrollTop: 30 });
  const row = place(list, { offsetLeft: 8, offsetTop: 50 });
  const picture = place(row, { offsetLeft: 16, offsetTop: 4, offsetWidth: 40, offsetHeight: 20 });

  const reported: number[][] = [];
  measure(null, () => reported.push([]));
  measure(picture, (...layout) => {
    reported.push(layout);
    Object.assign(picture, { offsetHeight: 300 });
  });
  measure(picture, (...layout) => reported.push(layout));
  measure(row, (...[x, y]) => reported.push([x, y]));
  const gone = place(row, {});
  measure(gone, () => reported.push([]));
  gone.remove();
  await new Promise((resolve) => setTimeout(resolve));
  const onPage = [16, 4, 40, 20, 24, 125];
  expect(reported).toEqual([onPage, onPage, [8, 21]]);
});
