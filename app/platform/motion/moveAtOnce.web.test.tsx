/** @jest-environment jsdom */
import { act, type ReactNode } from 'react';
import { Animated, Text } from 'react-native';
import { moveAtOnce } from './moveAtOnce.web';

jest.mock('react-native', () => require('react-native-web'));
// Node uses other files of this package than the bundler does.
jest.mock('react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps', () => ({
  default: require('react-native-web/dist/cjs/vendor/react-native/Animated/nodes/AnimatedProps'),
}));
jest.mock('react-native-web/dist/exports/StyleSheet/preprocess', () =>
  require('react-native-web/dist/cjs/exports/StyleSheet/preprocess'),
);
const { createRoot } = require('react-dom/client') as {
  createRoot: (element: Element) => { render: (children: ReactNode) => void };
};

test('applies an animation step before React renders it, and keeps it after the render', async () => {
  moveAtOnce();
  const page = document.createElement('div');
  const value = new Animated.Value(0);
  const translateX = value.interpolate({ inputRange: [0, 1], outputRange: [390, 0] });
  // The scale is there because a direct write replaces the whole transform: a step that wrote only
  // `translateX` would lose it.
  const slide = { opacity: value, transform: [{ translateX }, { scale: 2 }] };
  act(() =>
    createRoot(page).render(
      <Animated.View style={slide}>
        <Text>Clara</Text>
      </Animated.View>,
    ),
  );
  const { style } = page.firstElementChild as HTMLElement;
  const look = () => [style.transform, style.opacity];
  expect(look()).toEqual(['translateX(390px) scale(2)', '0']);
  // Inside `act`, React holds its renders back until the callback ends. The new style seen right
  // after `setValue` can therefore only come from the direct write. Halfway, the range from 390 to
  // 0 gives 195.
  await act(async () => {
    value.setValue(0.5);
    expect(look()).toEqual(['translateX(195px) scale(2)', '0.5']);
  });
  // React has rendered the step by now, and must arrive at the same style.
  expect(look()).toEqual(['translateX(195px) scale(2)', '0.5']);
});
