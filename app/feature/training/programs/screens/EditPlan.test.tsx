import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { addPlan } from '@/common/programs/actions';
import { EditPlanMode, PlanDurationType } from '@/common/programs/types';
import { stateOf } from '@/common/testing/people';
import { dayChanged } from '@/common/today/actions';
import { todayReducer } from '@/common/today/reducer';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { userProgramsReducer } from '@/feature/training/programs/reducer';
import { EditPlan } from '@/feature/training/programs/screens/EditPlan';

const mockRows: { choose?: (duration: number, type: PlanDurationType) => void } = {};
jest.mock('@/feature/training/programs/components/DateRow', () => ({ DateRow: () => null }));
jest.mock('@/feature/training/programs/components/DurationRow', () => ({
  DurationRow: ({ onChange }: { onChange: () => void }) => {
    mockRows.choose = onChange;
    return null;
  },
}));

afterEach(() => jest.useRealTimers());

test('a new phase whose form stayed open overnight starts today and keeps its duration', () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 31, 23) });
  const added: unknown[] = [];
  const log = (slice = null, action: Action) => {
    if (addPlan.match(action)) added.push(action.plan);
    return slice;
  };
  const store = keepingStore(stateOf('trainer'), { today: todayReducer, userPrograms: userProgramsReducer, log });
  const begin = (day: string, before: string) => act(() => void store.dispatch(dayChanged(day, before)));
  begin('2026-03-31', '2026-03-30');
  const route: any = { params: { planMode: EditPlanMode.Add } };
  render(<EditPlan route={route} />, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  const texts = strings.trainingPlanStrings;
  fireEvent.changeText(screen.getByLabelText(texts.nameTitle), 'Base');
  act(() => mockRows.choose?.(2, PlanDurationType.Week));
  jest.setSystemTime(new Date(2026, 3, 1, 7));
  begin('2026-04-01', '2026-03-31');
  fireEvent.press(screen.getByText('Add'));
  act(() => void jest.runOnlyPendingTimers());
  expect(added).toMatchObject([{ name: 'Base', startDate: '2026-04-01', endDate: '2026-04-14' }]);
});
