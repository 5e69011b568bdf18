import { getScannerLens } from '@/feature/nutrition/mealTracker/screens/barcode/scannerLens';

test('newer iPhones scan barcodes with the ultra wide lens', () => {
  const ids = ['iPhone14,6', 'iPhone14,7', 'iPhone15,1', 'iPhone9,8', 'iPad14,8', 'SM-S911B', ''];
  expect(ids.filter(getScannerLens)).toEqual(['iPhone14,7', 'iPhone15,1']);
});
