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
  confirmed: Record<Policy, boolean>;
  /** The one that is being read. */
  opened?: Policy;
  open: (policy: Policy) => void;
  close: () => void;
  confirm: (policy: Policy) => void;
};

/** What a buyer has agreed to, as it stood there: by policy, in JSON. */
export type Agreed = Partial<Record<string, string>>;

/**
 * Keeps what a buyer has agreed to, for as long as the checkout is open, or where `kept` has it. What reads otherwise by now
 * isn't agreed to:
 *
 *     const { privacySettingsState, isPrivacySettingsConfirmed } = usePrivacySettings({ terms });
 *     <PrivacySettingsTile privacySettingsState={privacySettingsState} />
 *     <PrivacySettingsBottomSheet privacySettingsState={privacySettingsState} />
 */
export const usePrivacySettings = (setup: PrivacySettingsSetup, kept?: [Agreed, (agreed: Agreed) => void]) => {
  const own = useState<Agreed>({});
  const [agreed, keep] = kept ?? own;
  const isAgreed = (policy: Policy) => agreed[policy] !== undefined && agreed[policy] === JSON.stringify(setup[policy]);
  const confirmed = {
    terms: isAgreed('terms'),
    autoRenewal: isAgreed('autoRenewal'),
    marketingPreferences: isAgreed('marketingPreferences'),
  };
  const [opened, open] = useState<Policy>();
  const privacySettingsState: PrivacySettingsState = {
    ...setup,
    confirmed,
    opened,
    open,
    close: () => open(undefined),
    confirm: (policy) => {
      keep({ ...agreed, [policy]: JSON.stringify(setup[policy]) });
      open(undefined);
    },
  };
  const isPrivacySettingsConfirmed = confirmed.terms && (!setup.autoRenewal || confirmed.autoRenewal);
  return { privacySettingsState, isPrivacySettingsConfirmed };
};
