import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { MenuProvider } from 'react-native-popup-menu';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { selectors } from '@/common/navigation/navigationService';
import { type PersonKey, people, stateOf } from '@/common/testing/people';
import type { RootState } from '@/core/store/state';
import { build } from '@/platform/build/build';
import { GuideSetup } from '@/ui/guide/GuideSetup';
import { pickGuide } from '@/ui/guide/guideCatalogue';
import { guideReducer } from '@/ui/guide/reducer';
import { isShowGuide } from '@/ui/guide/selectors';
import { showGuide } from '@/ui/guide/showGuide';
import type { GuideRequest } from '@/ui/guide/types/guide';
import {
  GUIDE_BARCODE_SCANNER,
  GUIDE_BARCODE_SCANNER_MANUAL,
  GUIDE_TIMELINE_SWIPE_ITEM,
  GUIDE_TRAINER_SESSION,
  GUIDE_WORKOUT_TRACKER_STATS,
  GUIDE_WORKOUT_TRACKER_SUBSTITUTE,
} from '@/ui/guide/types/names';
import { CustomMenuProvider } from '@/ui/menus/CustomMenuProvider';
import { Cover, CoversProvider } from '@/ui/screen/Cover';

let celebrate: (isOpen: boolean) => void;
const Celebrations = () => {
  const [isOpen, setOpen] = useState(false);
  celebrate = setOpen;
  return isOpen && <Cover isOpaque />;
};

const frame = { x: 0, y: 0, width: 375, height: 812 };
const metrics = { frame, insets: { top: 0, left: 0, right: 0, bottom: 0 } };

/** Renders the app with its hints. The tests sign users in and out. */
const start = (person: PersonKey) => {
  const store = legacy_createStore((state: RootState | undefined, action: any): RootState => {
    const others = action.state ?? state ?? stateOf(person);
    return { ...others, guide: guideReducer(state?.guide, action) };
  });
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={store}>
        <CoversProvider>
          <CustomMenuProvider>
            <GuideSetup />
          </CustomMenuProvider>
          <Celebrations />
        </CoversProvider>
      </Provider>
    </SafeAreaProvider>,
  );
  fireEvent(screen.UNSAFE_getByType(MenuProvider).children[0] as any, 'layout', { nativeEvent: { layout: frame } });
  const enter = (state: RootState) => act(() => void store.dispatch({ type: 'enter', state }));
  return { store, enter };
};
const ask = (...requests: GuideRequest[]) => act(async () => requests.forEach(showGuide));
const press = async (label: string) => {
  fireEvent.press(screen.getByText(label));
  await act(async () => void (await jest.advanceTimersByTimeAsync(500)));
};
const SWIPE = 'Swipe left to reveal more options';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

test('each user sees a hint once, however often it is requested', async () => {
  const { enter } = start('fullClient');
  const request: GuideRequest = { name: GUIDE_TIMELINE_SWIPE_ITEM };
  await ask(request, request);
  screen.getByText(SWIPE);
  await press('Got it!');
  await ask(request);
  expect(screen.queryByText(SWIPE)).toBeNull();

  enter(stateOf('basicClient'));
  await ask(request);
  screen.getByText(SWIPE);
});

test('hints appear one after the other, in the requested order', async () => {
  start('fullClient');
  const events: string[] = [];
  const substitute = { buttonLabel: 'Next', onOpen: () => events.push('open'), onClose: () => events.push('close') };
  await ask({ name: GUIDE_WORKOUT_TRACKER_SUBSTITUTE, config: substitute }, { name: GUIDE_WORKOUT_TRACKER_STATS });
  expect(screen.queryByText(/previous stats/)).toBeNull();
  await press('Next');
  expect(events).toEqual(['open', 'close']);
  screen.getByText(/previous stats/);
  await press('Got it!');

  const onClose = () => showGuide({ name: GUIDE_BARCODE_SCANNER_MANUAL });
  await ask({ name: GUIDE_BARCODE_SCANNER, config: { onClose } });
  await press('Next');
  screen.getByText(/Enter barcode manually/);
});

test('a hint with several steps counts as seen after the last step', async () => {
  const { store } = start('trainer');
  const isPending = () => isShowGuide(store.getState())(GUIDE_TRAINER_SESSION);
  await ask({ name: GUIDE_TRAINER_SESSION });
  await press('Next');
  await press('Next');
  screen.getByText(/swipe right/);
  expect(isPending()).toBe(true);
  await press('Got it!');
  expect(isPending()).toBe(false);
});

test('a hint that was open at sign-out appears again', async () => {
  const { store, enter } = start('fullClient');
  await ask({ name: GUIDE_TIMELINE_SWIPE_ITEM });
  const signedIn = store.getState();
  enter({ ...signedIn, user: { ...signedIn.user, token: undefined } });
  await act(async () => void (await jest.advanceTimersByTimeAsync(500)));
  expect(screen.queryByText(SWIPE)).toBeNull();
  expect(store.getState().guide).toEqual({});
});

test('builds for automated runs have no hints', async () => {
  jest.replaceProperty(build, 'automationDisableGuides', true);
  const { store } = start('fullClient');
  await ask({ name: GUIDE_TIMELINE_SWIPE_ITEM });
  expect(screen.queryByText(SWIPE)).toBeNull();
  expect(store.getState().guide[people.fullClient.profile.id]).toBeUndefined();
});

test.each([
  ['screen covers its own', 'currentScreenName', 'Main', 'Profile'],
  ['tab is selected', 'mainTabsFocusedName', 'Dash', 'Calendar'],
] as const)('a hint waits while another %s', async (_, what, own, other) => {
  const inFront = jest.spyOn(selectors, what).mockReturnValue(own);
  start('fullClient');
  await ask({ name: GUIDE_TIMELINE_SWIPE_ITEM });
  screen.getByText(SWIPE);

  inFront.mockReturnValue(other);
  await ask({ name: GUIDE_WORKOUT_TRACKER_STATS });
  await act(async () => void (await jest.advanceTimersByTimeAsync(500)));
  expect(screen.queryByText(SWIPE)).toBeNull();
  screen.getByText(/previous stats/);

  inFront.mockReturnValue(own);
  await press('Got it!');
  screen.getByText(SWIPE);
});

test('a hint waits while its component is covered', async () => {
  start('fullClient');
  act(() => celebrate(true));
  await ask({ name: GUIDE_TIMELINE_SWIPE_ITEM });
  expect(screen.queryByText(SWIPE)).toBeNull();
  act(() => celebrate(false));
  await act(async () => void (await jest.advanceTimersByTimeAsync(500)));
  screen.getByText(SWIPE);
});

test("a hint that this version of the app doesn't know shows nothing", () => {
  expect(pickGuide('GUIDE_OF_TOMORROW' as GuideRequest['name'])()).toEqual([]);
});
