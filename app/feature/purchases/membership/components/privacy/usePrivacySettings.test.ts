import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import {
  type Agreed,
  type PrivacySettingsSetup,
  usePrivacySettings,
} from '@/feature/purchases/membership/components/privacy/usePrivacySettings';

test('a consent applies only to the exact text that was read, also after a kill of the app', () => {
  const first: PrivacySettingsSetup = { terms: 'Bring a towel.', autoRenewal: { frequency: undefined } };
  let stored = '{}';
  const open = (setup: PrivacySettingsSetup) =>
    renderHook(
      (shown: PrivacySettingsSetup) => {
        const [agreed, keep] = useState<Agreed>(() => JSON.parse(stored));
        stored = JSON.stringify(agreed);
        return usePrivacySettings(shown, [agreed, keep]);
      },
      { initialProps: setup },
    );
  const { result, rerender, unmount } = open(first);
  const isConfirmed = () => result.current.isPrivacySettingsConfirmed;
  act(() => result.current.privacySettingsState.confirm('terms'));
  expect(isConfirmed()).toBe(false);
  act(() => result.current.privacySettingsState.confirm('autoRenewal'));
  expect(isConfirmed()).toBe(true);
  rerender({ ...first, terms: 'Bring two towels.' });
  expect(isConfirmed()).toBe(false);
  rerender({ ...first, autoRenewal: { frequency: 'weekly' } });
  expect(isConfirmed()).toBe(false);

  unmount();
  expect(open(first).result.current.isPrivacySettingsConfirmed).toBe(true);
});
