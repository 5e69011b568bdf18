import { fireEvent, screen } from '@testing-library/react-native';
import type { UnitsRecord } from '@/common/units/types';
import { IMPERIAL_UNITS } from '@/common/units/units';
import { CardioTarget } from '@/feature/cardio/components/CardioTarget';
import { CardioTypes, type CardioTarget as Target } from '@/feature/cardio/types';
import { renderIn } from '@/ui/testing/renderIn';

const metric: UnitsRecord = { unitWeight: 'kg', unitDistance: 'km', unitBodystats: 'cm' };
const miles: UnitsRecord = { ...metric, unitDistance: IMPERIAL_UNITS.unitDistance };

test.each([
  ['a decimal comma', CardioTypes.running, metric, 'Kilometers', '12,5', 12.5],
  ['metres of a rower who reckons in kilometres', CardioTypes.rowing, metric, 'Meters', '2500', 2.5],
  ['metres of a swimmer who reckons in miles', CardioTypes.swimming, miles, 'Meters', '1609.344', 1],
])('a distance can be entered with %s', async (_, exerciseID, units, label, typed, distance) => {
  const applied: Target[] = [];
  const apply = (target: Target) => applied.push(target);
  await renderIn(<CardioTarget exerciseID={exerciseID} onApply={apply} onClose={() => {}} units={units} />);
  await fireEvent.press(screen.getByText('Distance'));
  expect(screen.queryByText('Save')).toBeNull();
  await fireEvent.changeText(screen.getByLabelText(label), typed);
  // Longer than anyone's activity.
  await fireEvent.changeText(screen.getByLabelText(label), '10001');
  await fireEvent.press(screen.getByText('Save'));
  const { unitDistance: distanceUnit } = units;
  expect(applied).toEqual([{ type: 1, distance: expect.closeTo(distance), distanceUnit }]);
});
