import type { RootState } from '@/core/store/state';
import {
  findTextHolder,
  groupMessages,
  mergeGroups,
} from '@/feature/community/messenger/components/photos/groupMessages';
import { getImageDimensions } from '@/feature/community/messenger/components/photos/imageDimensions';
import { BreakPoint } from '@/ui/screen/screenSize';

type Row = { sender: number; batch?: string; contentType?: string };

/** Creates a thread with these messages, oldest first. Their ids start at 1. */
const group = (rows: Row[]) => {
  const message: Record<number, object> = {};
  const attachment: Record<number, object> = {};
  rows.forEach(({ sender, batch, contentType = 'image/png' }, index) => {
    const id = index + 1;
    message[id] = { messageID: id, sender, attachment: id };
    attachment[id] = { id, contentType, metaData: { detailInfo: { uploadIdentifier: batch } } };
  });
  const state = { messengerV4: { messages: { message, attachment }, edit: { messages: {} } } };
  return groupMessages(state as unknown as RootState, Object.keys(message).map(Number).reverse());
};
/** Returns the ids of the messages in each visible row. */
const rowsOf = (entries: ReturnType<typeof groupMessages>) =>
  Object.values(entries).flatMap((entry) => {
    if (entry.type === 'hidden') return [];
    return [entry.type === 'group' ? entry.ids : entry.id];
  });

const photo = (sender: number, batch?: string): Row => ({ sender, batch });
const photos = (count: number) => Array.from({ length: count }, () => photo(1, 'a'));

test.each([
  ['one batch, between others', [photo(1), ...photos(3), photo(1)], [1, [2, 3, 4], 5]],
  ['two batches of one sender', [photo(1, 'a'), photo(1, 'a'), photo(1, 'b')], [[1, 2], [3]]],
  ['a batch that another message interrupts', [photo(1, 'a'), photo(2), photo(1, 'a')], [[1], 2, [3]]],
  ['the same moment, two senders', [photo(1, 'a'), photo(2, 'a')], [[1], [2]]],
  ['a document among the photos', [photo(1, 'a'), { ...photo(1, 'a'), contentType: 'application/pdf' }], [[1], 2]],
  [
    'more than fit a row',
    photos(11),
    [
      [1, 2, 3, 4, 5, 6, 7, 8, 9],
      [10, 11],
    ],
  ],
])('groups photos: %s', (_name, rows, expected) => expect(rowsOf(group(rows))).toEqual(expected));

test('the text of a group of photos is found in any of its messages', () => {
  const stateWith = (...bodies: string[]) => {
    const message = Object.fromEntries(bodies.map((body, index) => [index + 1, { body }]));
    return { messengerV4: { messages: { message }, edit: { messages: {} } } } as unknown as RootState;
  };
  expect(findTextHolder([1, 2], 1)(stateWith('Lunches', ''))).toBe(1);
  // The first photo arrived after the others.
  expect(findTextHolder([1, 2], 1)(stateWith('', 'Lunches'))).toBe(2);
  expect(findTextHolder([1, 2], 1)(stateWith('', ''))).toBe(1);
});

test("rows that haven't changed keep their objects", () => {
  const before = group([...photos(2), photo(1), photo(1, 'b')]);
  const after = mergeGroups(before, group([...photos(2), photo(1), photo(1, 'b'), photo(1, 'b')]));
  expect([1, 2, 3].map((id) => after[id] === before[id])).toEqual([true, true, true]);
  expect(after[4]).toMatchObject({ ids: [4, 5] });
});

test.each([
  [1000, 500, { width: 283, height: 142 }],
  [500, 1000, { width: 135, height: 270 }],
  [0, 0, { width: 283, height: 212.25 }],
  [undefined, 20, { width: 283, height: 212.25 }],
])('the size of a photo of %s by %s on a phone with a width of 375', (width, height, size) =>
  expect(getImageDimensions(width, height, 375)).toEqual(size),
);

test("on a tablet, a photo isn't wider than the column of messages", () =>
  expect(getImageDimensions(1000, 500, 1024).width).toBeLessThan(BreakPoint.LG));
