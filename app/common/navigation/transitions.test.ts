import type { StackCardInterpolationProps } from '@react-navigation/stack';
import { Animated } from 'react-native';
import { getInterpolator } from '@/common/navigation/transitions';

test('a one-way slide moves every screen except the first', () => {
  const card = (index: number) =>
    ({
      index,
      current: { progress: new Animated.Value(0) },
      inverted: new Animated.Value(1),
      layouts: { screen: { width: 400, height: 800 } },
    }) as unknown as StackCardInterpolationProps;
  const slide = getInterpolator('slideHorizontalOneWay');
  expect(slide(card(0))).toEqual({});
  expect(slide(card(1))).toHaveProperty('cardStyle.transform');
});
