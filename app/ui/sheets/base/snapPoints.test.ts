import { getSnapPoints } from '@/ui/sheets/base/snapPoints';

test.each([
  { name: 'as high as its content', sheet: 300, maxHeight: 0, points: [300, 300] },
  { name: 'not higher than the room below the status bar', sheet: 780, maxHeight: 0, points: [750, 750] },
  { name: 'nor when it is allowed to be', sheet: 2000, maxHeight: 800, points: [750, 750] },
  { name: 'opens lower and can be dragged up', sheet: 500, maxHeight: 200, points: [200, 500] },
  { name: 'is not stretched', sheet: 150, maxHeight: 200, points: [150, 150] },
  { name: 'not measured yet', sheet: 0, maxHeight: 0, points: [750, 750] },
])('a sheet is $name', ({ sheet, maxHeight, points }) => {
  expect(getSnapPoints(sheet, 750, maxHeight)).toEqual(points);
});
