import { getWeeksLabel } from '@/feature/community/messenger/components/sidePanel/sidePanelHelpers';

test.each([
  [undefined, ''],
  [0, ''],
  [1, '1 day'],
  [6, '6 days'],
  [10, '1 week'],
  [11, '2 weeks'],
])('formats %s days as "%s"', (days, label) => expect(getWeeksLabel(days)).toBe(label));
