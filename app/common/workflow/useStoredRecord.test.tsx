import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { beginSaving, keepRefused } from '@/common/workflow/saving';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { useStoredRecord } from '@/common/workflow/useStoredRecord';

const start = () => {
  const store = keepingStore(stateOf('fullClient'));
  const bringBack = jest.fn();
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const open = (record: string) => renderHook(() => useStoredRecord('pet', '7', record, bringBack), { wrapper });
  return { bringBack, open };
};
const save = () => {
  let end = () => {};
  act(() => {
    end = beginSaving('pet_7');
  });
  return () => act(() => end());
};

test('a record that was refused after its user had left is back at the next opening, and only there', () => {
  const { bringBack, open } = start();
  const form = open('Rex');
  const end = save();
  form.unmount();
  keepRefused('pet_7');
  end();
  open('').unmount();
  open('').unmount();
  expect(bringBack.mock.calls).toEqual([['Rex']]);
});

test('what was refused before its user’s eyes, and changed since, isn’t taken back after a kill', () => {
  const { bringBack, open } = start();
  open('Rex');
  save()();
  // After a kill nothing was put away.
  open('Max');
  expect(bringBack).not.toHaveBeenCalled();
});
