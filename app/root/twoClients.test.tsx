import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import * as NavigationService from '@/common/navigation/navigationService';
import { people, stateOf } from '@/common/testing/people';
import { userGetConsultation } from '@/common/user/requests/actions';
import { userEpics } from '@/common/user/requests/epics/userEpics';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getAttachmentList, saveList } from '@/feature/people/attachments/actions';
import { userAttachmentEpics } from '@/feature/people/attachments/epics';
import { Attachments } from '@/feature/people/attachments/screens/Attachments';
import { Consultation } from '@/feature/people/profile/components/consultation/Consultation';
import { getTrainerNotes } from '@/feature/people/trainerNotes/actions';
import { trainerNoteEpics } from '@/feature/people/trainerNotes/epics';
import { ProfileTrainerNotes } from '@/feature/people/trainerNotes/screens/ProfileTrainerNotes';
import { fetchAllGoals } from '@/feature/progress/goals/actions';
import { goalsEpic } from '@/feature/progress/goals/epics';
import { AllGoals } from '@/feature/progress/goals/screens/AllGoals';
import { network } from '@/platform/network/network';
import { services } from '@/root/services';
import { reducers } from '@/root/slices';

const CLARA = people.fullClient.profile.id;
const OTHER = 5120;

jest.mock('@/platform/network/network');
jest.mocked(network.isConnected).mockReturnValue(true);

type Answer = ReturnType<typeof later<{ status: number }>>;
let answers: Record<'clara' | 'other', Answer>;
fakeServer(({ body }) => answers[JSON.stringify(body).includes(String(OTHER)) ? 'other' : 'clara'].promise);

const navigation = { addListener: () => () => undefined, isFocused: () => true, getParent: () => undefined };
const settle = () => act(() => new Promise((resolve) => setTimeout(resolve, 50)));

test.each<[string, ComponentType<any>, (id: number) => Action]>([
  ['files', Attachments, getAttachmentList],
  ['notes', ProfileTrainerNotes, getTrainerNotes],
  ['answers', Consultation, userGetConsultation],
  ['goals', AllGoals, fetchAllGoals],
])(
  'a client’s %s count as failed only after their own request, not after that of another client',
  async (_what, Screen, load) => {
    answers = { clara: later(), other: later() };
    const middleware = createEpicMiddleware(services as Services);
    const state = { ...combineReducers(reducers)(undefined, { type: '' }), ...stateOf('trainer') };
    const store = createStore(
      combineReducers(reducers) as any,
      { ...state, clientContext: { clientID: CLARA } } as any,
      applyMiddleware(middleware),
    );
    middleware.run(combineEpics(userEpics, userAttachmentEpics, trainerNoteEpics, goalsEpic));
    store.dispatch(load(OTHER));
    store.dispatch(load(CLARA));
    render(
      <Provider store={store}>
        <NavigationContext value={navigation as any}>
          <FeatureFlagProvider>
            <Screen route={{ params: { id: CLARA, title: '' } }} />
          </FeatureFlagProvider>
        </NavigationContext>
      </Provider>,
    );
    const hasFailed = () => screen.queryByText('TRY AGAIN') !== null;
    await settle();
    answers.other.give({ status: 500 });
    await settle();
    expect(hasFailed()).toBe(false);
    answers.clara.give({ status: 500 });
    await settle();
    expect(hasFailed()).toBe(true);
  },
);

test.each<[string, (id: number) => Action]>([
  ['files', getAttachmentList],
  ['notes', getTrainerNotes],
  ['answers', userGetConsultation],
])('the message of a failed load of %s names the client if another screen is in front by then', async (_what, load) => {
  answers = { clara: later(), other: later() };
  const middleware = createEpicMiddleware(services as Services);
  const messages: unknown[] = [];
  const all = combineReducers(reducers);
  const { profile } = people.fullClient;
  const store = createStore(
    ((state: any, action: Action) => {
      if (showInfo.match(action)) messages.push([action.payload.title, action.payload.message]);
      return all(state, action);
    }) as any,
    { ...all(undefined, { type: '' }), ...stateOf('trainer'), userProfile: { [CLARA]: profile } } as any,
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(userEpics, userAttachmentEpics, trainerNoteEpics));
  store.dispatch(saveList(CLARA, []));
  const inFront = jest.spyOn(NavigationService.selectors, 'currentScreenKey').mockReturnValue('Clara');
  store.dispatch(load(CLARA));
  inFront.mockReturnValue('another client');
  answers.clara.give({ status: 500 });
  await settle();
  expect(messages).toEqual([[User.userName(profile), strings.dialogs.errorRetrieve]]);
});
