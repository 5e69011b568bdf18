import { fireEvent, screen } from '@testing-library/react-native';
import { ActivityIndicator, RefreshControl, Text } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { system } from '@/platform/system/system';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Loadable } from '@/ui/loading/Loadable';
import type { Outcome } from '@/ui/loading/NoContent';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';

const { black, lightGray, loaderOverlay } = colorTable.colors;
const theme = { progressBar: { barColor: '#123456' } };

test("a loader that isn't in progress renders nothing", () => {
  renderIn(<FullScreenLoader />);
  expect(screen.toJSON()).toBeNull();
});

test.each([
  ['standard', { type: 'standard' }, true, loaderOverlay, '#123456'],
  ['media on iOS', { type: 'media' }, true, black, lightGray],
  ['media on Android', { type: 'media' }, false, black, '#123456'],
  ['a colour of its own', { overlayColor: 'red' }, true, 'red', '#123456'],
  ['an empty colour', { overlayColor: '' }, true, loaderOverlay, '#123456'],
] as const)('the loader’s colours: %s', (_name, props, isIOS, overlay, indicator) => {
  jest.replaceProperty(system, 'isIOS', isIOS);
  renderIn(<FullScreenLoader {...props} inProgress />, { theme });
  expect(screen.getByTestId(`test:id/${TEST_ID.FULL_SCREEN_LOADER.VIEW}`)).toHaveStyle({ backgroundColor: overlay });
  expect(screen.UNSAFE_getByType(ActivityIndicator).props.color).toBe(indicator);
});

test('each part of a list that is loading has an indicator at its place', () => {
  renderIn(<ProgressLayoutOverlay refreshing refreshingDown />);
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { height: 400 } } });
  expect(screen.toJSON()).toMatchObject({
    children: [{ props: { style: { top: 180 } } }, { props: { style: { bottom: 16 } } }],
  });
});

test.each([
  ['the theme’s colour', {}, '#FFCA10', '#fff238'],
  ['a colour of its own', { tintColor: '#ffffff' }, '#FFCA10', '#ffffff'],
  ['no colour in the theme', {}, '', '#3798ff'],
])('the refresh control has a lighter shade of its colour: %s', (_name, props, barColor, expected) => {
  renderIn(<RefreshTintedControl {...props} onRefresh={() => {}} refreshing />, {
    theme: { progressBar: { barColor } },
  });
  expect(screen.UNSAFE_getByType(RefreshControl).props).toMatchObject({ colors: [expected], tintColor: expected });
});

const gone = strings.nullScreen.deletedEntry.title;
const { connection, noPrivilege, somethingWentWrong } = strings.nullScreen;

test.each<[Outcome, string | undefined, string, boolean]>([
  ['loading', undefined, 'Loading', false],
  [{ status: 'success' }, undefined, 'No steps', false],
  ['success', 'Steps', 'Steps', false],
  ['refreshing', 'Steps', 'Steps', false],
  // Data on the device is more useful than an error message.
  ['error', 'Steps', 'Steps', false],
  ['error', undefined, connection.title, true],
  ['CONNECTION_ERROR', undefined, connection.title, true],
  [{ status: 'error', errorCode: 20 }, undefined, somethingWentWrong.title, true],
  [{ status: 'error', errorCode: 404 }, 'Steps', gone, false],
  ['ENTRY_DELETED', undefined, gone, false],
  [{ status: 'error', errorCode: 403 }, 'Steps', noPrivilege.title, false],
])('a request that ended with %j and has %s shows "%s"', (status, data, shown, canRetry) => {
  const retry = jest.fn();
  renderIn(
    <Loadable data={data} empty={<Text>No steps</Text>} onRetry={retry} status={status}>
      {(text) => <Text>{text}</Text>}
    </Loadable>,
  );
  expect(screen.queryByText(shown) ?? screen.getByLabelText(shown)).toBeOnTheScreen();
  expect(screen.queryAllByText('Steps')).toHaveLength(shown === 'Steps' ? 1 : 0);
  const button = screen.queryByText('TRY AGAIN');
  expect(button !== null).toBe(canRetry);
  if (button) fireEvent.press(button);
  expect(retry).toHaveBeenCalledTimes(canRetry ? 1 : 0);
});
