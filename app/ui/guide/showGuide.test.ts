/*
 * Checks the positions in the requests that `showGuide` emits, with a listener in the place of the
 * `Guide` component.
 */
import { Dimensions } from 'react-native';
import { guideRequests, showGuide } from '@/ui/guide/showGuide';
import { GUIDE_SWAP_MEAL } from '@/ui/guide/types/names';

test('a hint points at its component, even if the component was measured while its screen slid in', () => {
  const listener = jest.fn();
  guideRequests.addListener('request', listener);
  const place = { x: 10, y: 20, width: 30, height: 40 };
  const { width, height } = Dimensions.get('window');
  // The component is measured in place, a window's width too far right and a window's height too
  // low. The remainder brings all three back to x 10 and y 20.
  for (const [aside, below] of [
    [0, 0],
    [width, 0],
    [0, height],
  ])
    showGuide({ name: GUIDE_SWAP_MEAL, config: { triggerLayout: { ...place, x: 10 + aside, y: 20 + below } } });
  expect(listener.mock.calls.map(([{ config }]) => config.triggerLayout)).toEqual([place, place, place]);
});
