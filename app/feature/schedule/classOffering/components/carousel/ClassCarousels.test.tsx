import { fireEvent, screen } from '@testing-library/react-native';
import { stateOf } from '@/common/testing/people';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import {
  openClassOfferingDetail,
  setCarouselClassOffering,
  setLoadingClassOffering,
} from '@/feature/schedule/classOffering/actions';
import { ClassCarousels } from '@/feature/schedule/classOffering/components/carousel/ClassCarousels';
import { classOfferingImages } from '@/feature/schedule/classOffering/images';
import { classOfferingReducer } from '@/feature/schedule/classOffering/reducer';
import type { ClassOffering } from '@/feature/schedule/classOffering/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));

const tomorrow = new Date(Date.now() + 86_400_000).toISOString();
const full: ClassOffering = {
  appointmentID: 7,
  startDate: tomorrow,
  endDate: tomorrow,
  appointmentType: { appointmentTypeID: 2, name: 'Spin', duration: 60, numberOfAttendees: 3, eventCategory: 'class' },
  organizer: { firstName: 'Ada', lastName: 'Holt' },
  attendentsCount: 3,
  attendents: [],
};
const yesterday = new Date(Date.now() - 86_400_000).toISOString();
const appointmentType = { ...full.appointmentType, name: 'Yoga' };
const over: ClassOffering = { ...full, appointmentID: 6, startDate: yesterday, endDate: yesterday, appointmentType };
const loaded = [
  setCarouselClassOffering('inPerson', [6, 7], { 6: over, 7: full }, false),
  setLoadingClassOffering('inPerson', configFetchStatus(Status.Success)),
].reduce(classOfferingReducer, undefined);

test("classes that are over aren't offered, also without a connection", async () => {
  await renderIn(<ClassCarousels />, { slices: { ...stateOf('fullClient'), classOffering: loaded } });
  screen.getByText('Spin');
  expect(screen.queryByText('Yoga')).toBeNull();
});

test.each([
  { look: 'classic', button: 'FULL', enrolled: '3/3 enrolled' },
  { look: 'redesigned', button: 'Full', enrolled: '3/3 Enrolled' },
])('a full class without a picture opens from its tile, in the $look app', async ({ look, button, enrolled }) => {
  const isRedesigned = look === 'redesigned';
  const featureFlags = { flags: { isRedesignDashboardEnabled: isRedesigned } };
  await renderIn(<ClassCarousels />, {
    slices: { ...stateOf('fullClient', { featureFlags }), classOffering: loaded },
  });
  screen.getByText(enrolled);
  const pictures = screen.UNSAFE_queryAllByProps({ source: classOfferingImages.defaultImage });
  expect(pictures.length > 0).toBe(!isRedesigned);

  mockDispatch.mockClear();
  await fireEvent.press(screen.getByText('Spin'));
  expect(mockDispatch).toHaveBeenCalledWith(openClassOfferingDetail(7));
  // Keyboard and screen reader users open the class with the tile's button, or with the tile itself if the button is disabled.
  const name = new RegExp(`^${button}, Spin`);
  expect(screen.getByRole('button', { name, disabled: isRedesigned })).toBeTruthy();
  expect(screen.queryAllByRole('link', { name })).toHaveLength(isRedesigned ? 1 : 0);
});
