import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image, Modal } from 'react-native';
import { FetchProblem } from '@/common/navigation/lazyScreen';
import { reception } from '@/core/server/reception';
import type { NullScreenTexts } from '@/core/strings/nullScreen';
import { strings } from '@/core/strings/strings';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { MissingCode } from '@/ui/loading/MissingCode';
import { NoContent } from '@/ui/loading/NoContent';
import { InfoBlock } from '@/ui/nullScreen/InfoBlock';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { TextNullScreen } from '@/ui/nullScreen/TextNullScreen';
import { VideoNullScreen } from '@/ui/nullScreen/VideoNullScreen';
import { FullScreenVideo } from '@/ui/video/FullScreenVideo';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/ui/video/FullScreenVideo', () => ({ FullScreenVideo: () => null }));

const { TITLE, TEXT, ACTION } = TEST_ID.INFO_BLOCK;
const title = () => screen.getByTestId(`test:id/${TITLE}`);
const text = () => screen.queryByTestId(`test:id/${TEXT}`);

test.each([
  ['NullScreen', Object.values(NullScreen.Type)],
  ['TextNullScreen', Object.values(TextNullScreen.Type)],
])('no two kinds of %s have the same texts', (_name, kinds) => {
  const said = kinds.map((kind) => {
    const { title: heading = '', description = '' }: NullScreenTexts = strings.nullScreen[kind];
    return `${heading}\n${description}`;
  });
  expect(said.filter((one, place) => !one.trim() || said.indexOf(one) !== place)).toEqual([]);
});

test('the size sets the font size of the title, and the caller that of the text', () => {
  const styles = { fontSize: 30 };
  renderIn(<InfoBlock size="medium" text="Text" textStyles={styles} title="Title" titleStyles={styles} />);
  expect(title()).toHaveStyle({ fontSize: 17 });
  expect(text()).toHaveStyle({ fontSize: 30 });
});

test('texts of the caller replace those of the type, unless they are empty', () => {
  renderIn(<TextNullScreen text="Try tomorrow" title="" type={TextNullScreen.Type.TrainerPicker} />);
  expect([title(), text()].map((label) => label?.props.children)).toEqual(['No trainers found', 'Try tomorrow']);
});

test('an empty state can have a button', () => {
  const retry = jest.fn();
  const { rerender } = renderIn(<NullScreen onRetry={retry} type={NullScreen.Type.Connection} />);
  fireEvent.press(screen.getByText('TRY AGAIN'));
  expect(retry).toHaveBeenCalledTimes(1);
  rerender(<NullScreen onRetry={retry} retryText="Add member" type={NullScreen.Type.Connection} />);
  screen.getByText('ADD MEMBER');
  rerender(<NullScreen type={NullScreen.Type.Connection} />);
  expect(screen.queryByTestId(new RegExp(ACTION))).toBeNull();
});

test.each([
  ['refused the load', { missedAt: 1, refusedAt: 2 }, strings.nullScreen.somethingWentWrong.title],
  ['didn’t respond', { missedAt: 2, refusedAt: 1 }, strings.nullScreen.connection.title],
])('if the server %s, a failed load says so', (_what, times, said) => {
  Object.assign(reception, times);
  renderIn(
    <>
      <NullScreen onRetry={jest.fn()} type={NullScreen.Type.Connection} />
      <NoContent onRetry={jest.fn()} size="small" status="error" />
    </>,
  );
  expect(screen.getAllByText(said)).toHaveLength(2);
});

test('a screen whose code can’t be loaded without a connection says so, also if the server has refused a load before', () => {
  Object.assign(reception, { missedAt: 1, refusedAt: 2 });
  renderIn(
    <FetchProblem value="connection">
      <MissingCode />
    </FetchProblem>,
  );
  screen.getByText(strings.nullScreen.connection.title);
});

test('the help video plays when its window is open, and starts again each time', () => {
  jest.useFakeTimers();
  renderIn(<VideoNullScreen thumbnail={1} title="No activity yet" videoUrl="https://example.com/help.mp4" />);
  const player = () => screen.UNSAFE_queryByType(FullScreenVideo);
  const play = () => {
    fireEvent.press(screen.UNSAFE_getAllByType(Image)[1]);
    expect(player()?.props.visible).toBe(false);
    fireEvent(screen.UNSAFE_getByType(Modal), 'show');
    expect(player()?.props).toMatchObject({ visible: true, paused: false, videoUrl: 'https://example.com/help.mp4' });
  };
  play();
  act(() => player()?.props.onExit());
  expect(player()).toBeNull();
  // The first window has closed by then.
  act(() => jest.runAllTimers());
  play();
  act(() => player()?.props.onVideoEnd());
  expect(player()).toBeNull();
  jest.useRealTimers();
});
