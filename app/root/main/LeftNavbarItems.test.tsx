import { fireEvent, screen } from '@testing-library/react-native';
import { navigateTo } from '@/common/navigation/actions';
import { people, stateOf } from '@/common/testing/people';
import { LeftNavbarItems } from '@/root/main/LeftNavbarItems';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { renderIn } from '@/ui/kit/testing/renderIn';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));

test.each(['clubClient', 'lightAppClient'] as const)(
  'in the redesigned look, a press on the photo opens the account of a %s',
  (key) => {
    const { business, profile } = people[key];
    const groupSettings = { [profile.id]: { ...business, permission: { allowTotalRedesign: true } } };
    renderIn(<LeftNavbarItems onPress={jest.fn()} />, { slices: stateOf(key, { groupSettings }) });
    fireEvent.press(screen.getByTestId(getTestID(TEST_ID.NAV_BAR.LEFT)!));
    expect(mockDispatch).toHaveBeenLastCalledWith(
      navigateTo(key === 'lightAppClient' ? 'LiteAppMore' : 'MoreReimagine'),
    );
  },
);
