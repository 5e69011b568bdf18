import { render, screen } from '@testing-library/react-native';
import { View } from 'react-native';

test('a text outside a label fails a test, as it crashes a phone', () => {
  const draw = (count: number) => <View>{count && <View />}</View>;
  jest.spyOn(console, 'error').mockImplementation();
  expect(() => render(draw(0))).toThrow('Text strings must be rendered within a <Text> component');
  render(draw(1));
  expect(() => screen.rerender(draw(0))).toThrow('Text strings must be rendered within a <Text> component');
});
