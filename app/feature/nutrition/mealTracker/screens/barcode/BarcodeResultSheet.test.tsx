import { screen } from '@testing-library/react-native';
import { BarcodeResultSheet } from '@/feature/nutrition/mealTracker/screens/barcode/BarcodeResultSheet';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('a late result of a scan waits until the scanner is in front again', () => {
  const mealTracker: any = { mealFood: { scannedBarcodeData: { status: 'failed' } }, foodTracking: {} };
  const draw = (isInFront: boolean) => <BarcodeResultSheet isInFront={isInFront} onClose={jest.fn()} />;
  renderIn(draw(false), { slices: { mealTracker } });
  expect(screen.toJSON()).toBeNull();
  screen.rerender(draw(true));
  screen.getByText('Cancel');
});
