import {
  getInitialValues,
  prepareDataForSections,
  validate,
} from '@/feature/nutrition/mealTracker/screens/customFood/form';

const main = { 203: '1', 204: '2', 205: '3', 208: '40' };
const filled = { ...getInitialValues(), foodName: 'Jam', ...main };

test('starts empty or with the values of a food, and shows required fields first', () => {
  expect(getInitialValues()).toMatchObject({ foodName: '', servingSize: 'g', amount: '100', 208: '', 307: '' });
  const nutrients = [
    { nutrNo: 208, nutrVal: 40.4 },
    { nutrNo: 307, nutrVal: 0.25 },
  ];
  const jam = { name: 'Jam', serving: [{ name: 'spoon', amount: 2, nutrients }] };
  const values = getInitialValues(jam);
  expect(values).toMatchObject({ foodName: 'Jam', servingSize: 'spoon', amount: '2', 208: '40', 307: '0.25', 203: '' });
  const [required, optional] = prepareDataForSections(values);
  expect(required.data.map(({ name, value }) => [name, value])).toEqual([
    ['Calories', '40'],
    ['Protein (g)', ''],
    ['Carbs (g)', ''],
    ['Fat (g)', ''],
  ]);
  expect(optional.data).toContainEqual(expect.objectContaining({ id: 307, value: '0.25', required: false }));
});

test.each([
  [{}, []],
  [{ 307: '' }, []],
  [{ foodName: ' ' }, ['foodName']],
  [{ servingSize: '' }, ['servingSize']],
  [{ amount: '' }, ['amount']],
  [{ amount: '0' }, ['amount']],
  [{ 203: 'x', 208: ' ' }, ['203', '208']],
])('with %j, the fields %j are invalid', (change, invalid) => {
  expect(Object.keys(validate({ ...filled, ...change }))).toEqual(invalid);
});
