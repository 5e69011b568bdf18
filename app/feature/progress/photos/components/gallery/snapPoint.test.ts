import { snapPoint } from '@/feature/progress/photos/components/gallery/snapPoint';

test.each([
  { name: 'a slow drag goes back', offset: -140, speed: 0, to: 0 },
  { name: 'a quick flick goes on', offset: -40, speed: -800, to: -300 },
  { name: 'halfway it stays with the first', offset: -150, speed: 0, to: 0 },
])('$name', ({ offset, speed, to }) => expect(snapPoint(offset, speed, [0, -300])).toBe(to));
