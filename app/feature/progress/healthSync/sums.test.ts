import { convertToUtc } from '@/common/dates/dateHelpers';
import { getDateFrom6pmTo6pm, sumSleepDataByDate } from '@/feature/progress/healthSync/sums';

const HOUR = 3600;
const sleep = (start: string, end: string, type = 'asleep') => ({
  type,
  startTime: convertToUtc(start),
  endTime: convertToUtc(end),
});

test('a night belongs to the day on which it ends, and sleep before 6 PM to the day before', () => {
  const days = sumSleepDataByDate([
    sleep('2026-03-09 16:00:00', '2026-03-10 07:00:00'),
    sleep('2026-03-04 23:00:00', '2026-03-05 07:00:00'),
    sleep('2026-03-05 14:00:00', '2026-03-05 15:00:00'),
    // A watch and a phone have recorded the same night.
    sleep('2026-03-04 23:30:00', '2026-03-05 03:00:00'),
    sleep('2026-03-05 02:00:00', '2026-03-05 07:30:00'),
    sleep('2026-03-05 01:00:00', '2026-03-05 02:00:00', 'inBed'),
  ]);
  expect(days.map(({ date, value }) => [date, value / HOUR])).toEqual([
    ['2026-03-05', 9.5],
    ['2026-03-09', 2],
    ['2026-03-10', 13],
  ]);
  expect(getDateFrom6pmTo6pm('2026-03-05 18:00:00')).toBe('2026-03-05');
  expect(getDateFrom6pmTo6pm('2026-03-05 18:00:01')).toBe('2026-03-06');
});
