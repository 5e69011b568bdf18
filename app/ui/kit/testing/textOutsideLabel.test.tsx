/*
 * Checks that the test renderer refuses bare text in a `View`, both on mount and on update.
 */
import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';

test('text outside a label fails a test, because it crashes the app on phones', () => {
  // For 0, `&&` yields the number itself, which React renders as text; for 1 it yields the inner
  // `View`.
  const draw = (count: number) => <View>{count && <View />}</View>;
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => render(draw(0))).toThrow('Text strings must be rendered within a <Text> component');
  render(draw(1));
  expect(() => screen.rerender(draw(0))).toThrow('Text strings must be rendered within a <Text> component');
});
