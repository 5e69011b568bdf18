import { findPhoto } from '@/feature/progress/photos/days';

const days = [
  { date: '2024-03-20', back: 9 },
  { date: '2024-03-05', front: 3, side: 4 },
];

test.each([
  { opened: 'a photo', item: { id: '4', date: '2024-03-05', type: 'photo' }, start: ['2024-03-05', 'side'] },
  {
    opened: 'a deleted photo',
    item: { id: '7', date: '2024-03-05', type: 'photo' },
    start: ['2024-03-05', 'front'],
  },
  {
    opened: 'a plan with the same id as a photo',
    item: { id: '4', date: '2024-03-20', type: 'reminderPhoto' },
    start: ['2024-03-20', 'back'],
  },
  { opened: 'a day without photos', item: { id: '1', date: '2024-03-06', type: 'photo' }, start: [] },
])('the gallery opens with the right photo for $opened', ({ item, start }) => {
  const found = findPhoto(days, item);
  expect(found ? [found.date, found.pose] : []).toEqual(start);
});
