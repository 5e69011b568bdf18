import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { useFmsForm } from '@/feature/progress/fms/useFmsForm';

test('`seen` keeps the comment as it was before the user typed, although somebody else has changed it since', () => {
  const store = keepingStore(stateOf('trainer'));
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const onSave = jest.fn();
  const withNotes = (notes: string) => ({ exercises: [{ type: 'deepSquat', notes }] as const });
  const { result, rerender } = renderHook(
    ({ notes }: { notes: string }) =>
      useFmsForm({ id: '3', record: { exercises: [...withNotes(notes).exercises] }, onSave }),
    { wrapper, initialProps: { notes: 'Heels up' } },
  );
  act(() => result.current.comment('deepSquat'));
  act(() => result.current.write('Hips'));
  rerender({ notes: 'Knee operated' });
  act(() => result.current.write('Hips low'));
  act(() => result.current.change('deepSquat', { notes: 'Hips low' }));
  // The user edits the same comment again. This must not change `seen`.
  act(() => result.current.comment('deepSquat'));
  act(() => result.current.write('Hips lower'));
  act(() => result.current.change('deepSquat', { notes: 'Hips lower' }));
  act(() => result.current.save());
  expect(onSave).toHaveBeenCalledWith(
    expect.objectContaining({ values: withNotes('Hips lower'), seen: withNotes('Heels up') }),
  );
});
