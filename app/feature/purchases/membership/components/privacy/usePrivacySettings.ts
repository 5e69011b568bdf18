import { useState } from 'react';

/** What a purchase asks its buyer to agree to. */
export type PrivacySettingsSetup = {
  /** In HTML. */
  terms: string;
  /** When it renews by itself: a recurring service, or a membership, with the frequency if it goes on without an end. */
  autoRenewal?: { isRecurring?: boolean; frequency?: string };
  /** Whether the club may call and write. Nobody has to agree to it. */
  marketingPreferences?: { clubName?: string };
};
export type Policy = keyof PrivacySettingsSetup;

export type PrivacySettingsState = PrivacySettingsSetup & {
  confirmed: Partial<Record<Policy, boolean>>;
  /** The one that is being read. */
  opened?: Policy;
  open: (policy: Policy) => void;
  close: () => void;
  confirm: (policy: Policy) => void;
};

/**
 * Keeps what a buyer has agreed to, for as long as the checkout is open:
 *
 *     const { privacySettingsState, isPrivacySettingsConfirmed } = usePrivacySettings({ terms });
 *     <PrivacySettingsTile privacySettingsState={privacySettingsState} />
 *     <PrivacySettingsBottomSheet privacySettingsState={privacySettingsState} />
 */
export const usePrivacySettings = (setup: PrivacySettingsSetup) => {
  const [confirmed, setConfirmed] = useState<PrivacySettingsState['confirmed']>({});
  const [opened, open] = useState<Policy>();
  const privacySettingsState: PrivacySettingsState = {
    ...setup,
    confirmed,
    opened,
    open,
    close: () => open(undefined),
    confirm: (policy) => {
      setConfirmed((all) => ({ ...all, [policy]: true }));
      open(undefined);
    },
  };
  const isPrivacySettingsConfirmed = Boolean(confirmed.terms && (!setup.autoRenewal || confirmed.autoRenewal));
  return { privacySettingsState, isPrivacySettingsConfirmed };
};
