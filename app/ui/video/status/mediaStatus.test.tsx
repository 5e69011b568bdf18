import { fireEvent, screen } from '@testing-library/react-native';
import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useCastState } from '@/platform/cast/cast';
import { system } from '@/platform/system/system';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ActionSheetContext } from '@/ui/sheets/action/ActionSheetProvider';
import { IOSStreamVideoButton } from '@/ui/video/status/IOSStreamVideoButton';
import { ProcessingVideo } from '@/ui/video/status/ProcessingVideo';

jest.mock('@/platform/lottie/Lottie', () => ({ Lottie: () => null }));
jest.mock('@/platform/cast/cast', () => ({
  CastState: { CONNECTING: 'connecting', CONNECTED: 'connected' },
  useCastState: jest.fn(),
}));

const { lightBlue, white } = colorTable.colors;

test.each([
  { os: 'ios', cast: 'notConnected', airplay: false, color: white, opens: 'menu' },
  { os: 'ios', cast: 'notConnected', airplay: true, color: lightBlue, opens: 'AirPlay' },
  { os: 'ios', cast: 'connecting', airplay: true, color: lightBlue, opens: 'Chromecast' },
  { os: 'android', cast: 'notConnected', airplay: false, color: white, opens: 'Chromecast' },
  { os: 'android', cast: 'connected', airplay: false, color: lightBlue, opens: 'Chromecast' },
])('on $os, $cast and with AirPlay $airplay, the cast button opens $opens', ({ os, cast, airplay, color, opens }) => {
  jest.replaceProperty(system, 'isAndroid', os === 'android');
  jest.mocked(useCastState).mockReturnValue(cast as ReturnType<typeof useCastState>);
  const opened: string[] = [];
  renderIn(
    <ActionSheetContext value={{ showActionSheetWithOptions: () => opened.push('menu') }}>
      <IOSStreamVideoButton
        airplayConnected={airplay}
        openAppleAirplay={() => opened.push('AirPlay')}
        openGoogleCast={() => opened.push('Chromecast')}
      />
    </ActionSheetContext>,
  );
  fireEvent.press(screen.getByRole('button'));
  expect(opened).toEqual([opens]);
  expect(StyleSheet.flatten(screen.UNSAFE_getByType(Image).props.style).tintColor).toBe(color);
});

test('a failed upload can be retried if the caller allows it', () => {
  const onRetry = jest.fn();
  renderIn(<ProcessingVideo onRetry={onRetry} type={ProcessingVideo.Type.FailedToUpload} />);
  fireEvent.press(screen.getByText('RETRY'));
  expect(onRetry).toHaveBeenCalledTimes(1);
  screen.rerender(<ProcessingVideo />);
  screen.getByText('Processing your video');
  expect(screen.queryByText('RETRY')).toBeNull();
});
