import {
  convertCardioDistance,
  parseDistance,
  parseTimeStat,
  splitTime,
  statsDecimalFormatter,
  statsInputParser,
  statsIntFormatter,
  withoutTimePart,
} from '@/feature/training/workoutTracker/stats/inputValues';

const ROWING = 135;
const RUNNING = 137;

test('typed text is always the beginning of a valid number', () => {
  const typed = [',', '.5', '1,5', '1.5.', '1..5', '12kg', '12.'];
  expect(typed.map(statsDecimalFormatter)).toEqual(['0.', '0.5', '1.5', '1.5', '1.5', '12', '12.']);
  expect(['1.5', 'a', '08'].map(statsIntFormatter)).toEqual(['15', '', '08']);
});

test('a value is saved as a number or as `null`', () => {
  const values = ['', null, undefined, 'x', '.', '12.50', '12.', 0, 7.5];
  expect(values.map(statsInputParser)).toEqual([null, null, null, null, 0, 12.5, 12, 0, 7.5]);
});

test('a time is typed in parts, and each part can overflow into the next', () => {
  expect(splitTime(3725)).toEqual({ h: '1', m: '2', s: '5' });
  expect(splitTime('60')).toEqual({ h: '', m: '1', s: '' });
  expect(splitTime(3725, true)).toEqual({ h: '', m: '62', s: '5' });
  expect(parseTimeStat({ h: '', m: '', s: '' })).toBeNull();
  expect(splitTime(parseTimeStat({ h: '', m: '', s: '90' }))).toEqual({ h: '', m: '1', s: '30' });
  expect((['h', 'm', 's'] as const).map((part) => withoutTimePart(3725, part))).toEqual([125, 3605, 3720]);
});

test('for rowing, distances are typed in whole metres, whatever the stored unit', () => {
  for (const unit of ['km', 'miles'] as const) {
    for (const metres of ['1', '10', '100', '1005', '2000', '12345']) {
      expect(`${convertCardioDistance(ROWING, parseDistance(ROWING, metres, unit), unit)}`).toBe(metres);
    }
  }
  expect(parseDistance(ROWING, '2000', 'km')).toBe('2');
  expect(parseDistance(ROWING, '', 'km')).toBe('');
  expect(parseDistance(RUNNING, '5.', 'km')).toBe('5.');
});
