import { screen } from '@testing-library/react-native';
import { WithingsOffers } from '@/feature/progress/healthSync/components/partners/WithingsOffers';
import { build } from '@/platform/build/build';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  ['NORTHSIDE20', 3],
  ['', 0],
])('with the code "%s", %d devices have a discount', (code, count) => {
  jest.replaceProperty(build, 'withingsCode', code);
  renderIn(<WithingsOffers />);
  expect(screen.getAllByText('BUY')).toHaveLength(3);
  expect(screen.queryAllByText('20% OFF')).toHaveLength(count);
});
