/*
 * Checks where `placeBubble` puts the bubble and its marker in a window with a status bar and
 * system buttons. `place` varies only the component's position and the requested side.
 */
import { placeBubble } from '@/ui/guide/placeBubble';

const windowLayout = { x: 0, y: 0, width: 375, height: 812 };
/**
 * With the margin of 10 on each side, the bubble takes 282 by 120.
 */
const optionsLayout = { x: 0, y: 0, width: 262, height: 100 };
/**
 * The free area ends at 47 + 731 = 778, so the lowest possible `top` is 778 - 120 = 658.
 */
const safeAreaLayout = { x: 0, y: 47, width: 375, height: 731 };
const place = (x: number, y: number, placement?: 'top' | 'bottom') => {
  const triggerLayout = { x, y, width: 36, height: 36 };
  return placeBubble({ windowLayout, optionsLayout, safeAreaLayout, triggerLayout }, placement);
};

// In the first row, 400 - 47 = 353 leaves room for 120, so `top` is 400 - 120 = 280, and `left` is
// 188 - 141 = 47.
test.each([
  ['above a component with enough room', place(170, 400), { side: 'top', top: 280, left: 47 }],
  ['below a component without room above', place(170, 60), { side: 'bottom', top: 96, left: 47 }],
  ['below a component if it would cover the status bar', place(170, 140), { side: 'bottom', top: 176 }],
  [
    'below the status bar even if it is set to be above the component',
    place(170, 140, 'top'),
    { side: 'top', top: 47 },
  ],
  ['above the system’s buttons', place(170, 720, 'bottom'), { side: 'bottom', top: 658 }],
  ['on the side that is set', place(170, 400, 'bottom'), { side: 'bottom', top: 436 }],
  ['inside the window for a component in the corner', place(339, 776), { side: 'top', left: 93 }],
])('a bubble is %s, and points at the component', (_name, bubble, expected) => {
  expect(bubble).toMatchObject(expected);
});

test("the marker points at the middle of the component, but stays between the bubble's corners", () => {
  expect(place(170, 400).marker + place(170, 400).left + 7.5).toBe(188);
  // Centring would give 357 - 93 - 7.5 = 256.5, but the corner limits it to 282 - 16 - 15 = 251.
  expect(place(339, 400).marker).toBe(251);
});
