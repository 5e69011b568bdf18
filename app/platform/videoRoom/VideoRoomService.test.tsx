import { render } from '@testing-library/react-native';
import { VideoRoomService } from './VideoRoomService';

const mockLibrary = { disconnect: jest.fn(), events: {} as any };
jest.mock('@twilio/video-react-native-sdk', () => ({
  TwilioVideo: ({ ref, ...events }: any) => {
    ref.current = mockLibrary;
    mockLibrary.events = events;
    return null;
  },
}));

test('a room that is lost, or can’t be joined, leaves no camera on', () => {
  const tell = jest.fn();
  render(<VideoRoomService {...({ onRoomDidDisconnect: tell, onRoomDidFailToConnect: tell } as any)} />);
  mockLibrary.events.onRoomDidDisconnect({ error: 'Signaling connection lost' });
  mockLibrary.events.onRoomDidFailToConnect({ code: 20104 });
  expect(mockLibrary.disconnect).toHaveBeenCalledTimes(2);
  expect(tell.mock.calls).toEqual([[{ failure: 'connectionError' }], [{ failure: 'invalidToken' }]]);
});
