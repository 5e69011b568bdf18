import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { threadsSave } from '@/feature/community/messenger/actions/threadStore';
import { ThreadListItem } from '@/feature/community/messenger/components/threadList/ThreadListItem';
import { messengerReducer } from '@/feature/community/messenger/reducer/messengerV4';

test('an open list updates how long ago the last message was sent', () => {
  jest.useFakeTimers({ now: Date.UTC(2026, 11, 31, 12, 5) });
  const thread = { threadID: 1, users: [], lastSentTime: '2026-12-31 12:00:00' };
  const messengerV4 = messengerReducer(undefined, threadsSave({ threads: [thread], total: 1 } as never));
  render(
    <Provider store={legacy_createStore(() => stateOf('trainer', { messengerV4 }))}>
      <ThreadListItem id={1} />
    </Provider>,
  );
  screen.getByText('5 min ago');
  act(() => jest.advanceTimersByTime(60_000));
  screen.getByText('6 min ago');
});
