import { snapPoint } from '@/feature/progress/photos/components/gallery/snapPoint';

test.each([
  { name: 'a slow drag returns to the same page', offset: -140, speed: 0, to: 0 },
  { name: 'a quick swipe moves to the next page', offset: -40, speed: -800, to: -300 },
  { name: 'a strip that stops halfway returns to the first page', offset: -150, speed: 0, to: 0 },
])('$name', ({ offset, speed, to }) => expect(snapPoint(offset, speed, [0, -300])).toBe(to));
