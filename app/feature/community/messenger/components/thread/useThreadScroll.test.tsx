import { useThreadScroll } from '@/feature/community/messenger/components/thread/useThreadScroll';
import type { MessageId } from '@/feature/community/messenger/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

const PLACE = 100;
jest.mock('@/common/navigation/navigationService', () => ({ useIsFocused: () => true }));
jest.mock('@/feature/community/messenger/selectors/messages', () => ({ getPlace: () => () => PLACE }));

const newestFirst = Array.from({ length: 300 }, (_, index) => 300 - index);
const Thread = ({ draw }: { draw: (shown: readonly MessageId[]) => void }) => {
  draw(useThreadScroll(1, newestFirst).listProps.data);
  return null;
};

test('after a return to an old place, only the next messages below it are rendered', () => {
  const draw = jest.fn();
  renderIn(<Thread draw={draw} />);
  expect(draw.mock.lastCall?.[0][0]).toBe(PLACE + 12);
});
