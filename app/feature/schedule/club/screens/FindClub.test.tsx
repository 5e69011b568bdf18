import { fireEvent, screen } from '@testing-library/react-native';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { saveLocations } from '@/feature/schedule/club/actions';
import { clubReducer } from '@/feature/schedule/club/reducer';
import { FindClub } from '@/feature/schedule/club/screens/FindClub';
import { renderIn } from '@/ui/kit/testing/renderIn';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));
jest.mock('@/platform/location/location', () => ({ getUserLocation: async () => undefined }));
jest.mock('@/platform/map/hasMap', () => ({ hasMap: () => false }));

test('without a map, the clubs are shown as a list, and a press opens their details', () => {
  const groupID = User.groupID(stateOf('clubClient')) ?? 0;
  const locations = [{ id: 1, name: 'East Pier', type: 'physical', latitude: 47, longitude: -122 }];
  const club = clubReducer(undefined, saveLocations(groupID, { locations } as any));
  renderIn(<FindClub />, { look: 'redesigned', slices: { club } });
  expect(screen.queryByText('Map')).toBeNull();
  fireEvent.press(screen.getByText('East Pier'));
  expect(screen.getByRole('header', { name: 'East Pier' })).toBeTruthy();
  fireEvent.press(screen.getByText('List'));
  expect(screen.queryByText('Map')).toBeNull();
});
