import { computePosition } from '@/ui/menus/header/HeaderContextMenu';

const rect = (x: number, width: number, height = 44) => ({ x, y: 0, width, height });

it.each([
  ['aligned with a button at the edge', rect(331, 44), false, 0],
  ['aligned with a button that leaves just enough room', rect(150, 50), false, 175],
  ['centred if it would leave the window on the left', rect(10, 60), false, 87.5],
  ['centred if that is set', rect(331, 44), true, 87.5],
])('a menu is under the header, %s', (_name, triggerLayout, isCentered, right) => {
  const layouts = { windowLayout: rect(0, 375, 812), triggerLayout, optionsLayout: rect(0, 200, 96) };
  expect(computePosition(layouts, 44, isCentered)).toEqual({ top: 88, right, maxHeight: 680 });
});

test('on a tablet a centred menu is under its button and inside the window', () => {
  const rightOf = (x: number) =>
    computePosition({ windowLayout: rect(0, 1024), triggerLayout: rect(x, 100), optionsLayout: rect(0, 300) }, 0, true)
      .right;
  expect([rightOf(462), rightOf(200), rightOf(40)]).toEqual([362, 624, 724]);
});
