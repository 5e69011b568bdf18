import { fireEvent, screen } from '@testing-library/react-native';
import { strings } from '@/core/strings/strings';
import { ProductDescription } from '@/feature/community/messenger/components/cards/ProductDescription';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { FontScalingProvider } from '@/ui/text/FontScalingProvider';

test('with large text, only a description of more than three lines is collapsed, and shows whole lines', () => {
  const text = 'A plan that changes with you.';
  // The simulated device has a font size of 200 %, so a line is 32 high.
  renderIn(
    <FontScalingProvider>
      <ProductDescription hasDiscount={false} text={text} />
    </FontScalingProvider>,
  );
  const setLines = (count: number) =>
    fireEvent(screen.getByText(text), 'layout', { nativeEvent: { layout: { height: 32 * count } } });
  setLines(3);
  expect(screen.queryByText(strings.messenger.product.showMore)).toBeNull();
  setLines(4);
  screen.getByText(strings.messenger.product.showMore);
  expect(screen.getByText(text).props.numberOfLines).toBe(2);
});
