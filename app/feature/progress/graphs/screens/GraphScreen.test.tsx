import { NavigationContext } from '@react-navigation/native';
import { render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { Subject } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import { reloadOpenScreens } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { getGraphData } from '@/feature/progress/graphs/actions';
import { graphsRootEpic } from '@/feature/progress/graphs/epics';
import { graphsReducer } from '@/feature/progress/graphs/reducer';
import { GraphScreen } from '@/feature/progress/graphs/screens/GraphScreen';

jest.mock('@/feature/progress/graphs/components/GraphHeader', () => ({ GraphHeader: () => null }));

test('a graph without a duration, left open by an older version of the app, loads three months', () => {
  const params = { graph: { type: 'waist' }, clientID: 11 } as const;
  const asked = inPlace(getGraphData({ graph: params.graph, duration: 3 }));
  const state = stateOf('fullClient', { graphs: graphsReducer(undefined, { type: '' }) });
  const sent: Action[] = [];
  const store = createStore((held = state, action: Action) => {
    sent.push(action);
    return held;
  });
  const navigation: any = { isFocused: () => true, addListener: () => () => undefined };
  const route: any = { params };
  render(
    <Provider store={store}>
      <NavigationContext value={navigation}>
        <GraphScreen route={route} />
      </NavigationContext>
    </Provider>,
  );
  expect(sent).toContainEqual(asked);

  const actions = new Subject<any>();
  const followed: Action[] = [];
  const selectors = {
    getSnapshot: () => undefined,
    isScreenInRoutes: () => () => true,
    mainTabsFocusedName: () => undefined,
    screenParams: () => () => params,
  };
  const services: any = { NavigationService: { selectors } };
  graphsRootEpic(actions as any, store as any, services).subscribe((action) => followed.push(action));
  actions.next(reloadOpenScreens());
  expect(followed).toEqual([asked]);
});
