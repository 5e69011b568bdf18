import { renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { people, stateOf } from '@/common/testing/people';
import type { UserProfile } from '@/common/user/types';
import { useEditedProfile } from '@/feature/people/myProfile/useEditedProfile';

const { id: CLARA, firstName } = people.fullClient.profile;

test("a profile that was never loaded from the server isn't shown in an empty form", async () => {
  const open = async (profile: UserProfile) => {
    const state = stateOf('trainer', {
      connectivityState: { connectivityInfo: false },
      userProfile: { [CLARA]: profile },
    });
    const store = createStore(() => state);
    const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
    const { result } = await renderHook(() => useEditedProfile(CLARA), { wrapper });
    return result.current;
  };
  const row = { id: CLARA, firstName };
  expect(await open(row)).toBeUndefined();
  const loaded = { ...row, phone: '555-0100', timestamp: 1 };
  expect(await open(loaded)).toBe(loaded);
});
