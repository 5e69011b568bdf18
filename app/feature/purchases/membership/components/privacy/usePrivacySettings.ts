import { useState } from 'react';

/** The policies that a buyer is asked to agree to. */
export type PrivacySettingsSetup = {
  /** The terms of the purchase as HTML. */
  terms: string;
  /**
   * Set if the purchase renews automatically. For a recurring service `isRecurring` is true. For a membership that renews
   * without an end, `frequency` says how often.
   */
  autoRenewal?: { isRecurring?: boolean; frequency?: string };
  /** Asks whether the club may contact the buyer by phone and mail. The buyer can pay without agreeing. */
  marketingPreferences?: { clubName?: string };
};
export type Policy = keyof PrivacySettingsSetup;

export type PrivacySettingsState = PrivacySettingsSetup & {
  confirmed: Record<Policy, boolean>;
  /** The policy that the user is reading. */
  opened?: Policy;
  open: (policy: Policy) => void;
  close: () => void;
  confirm: (policy: Policy) => void;
};

/** For each policy, the content that the buyer has agreed to, as JSON. */
export type Agreed = Partial<Record<string, string>>;

/**
 * Remembers which policies the buyer has agreed to, in `kept` or else only while the checkout is open. If the text of a
 * policy has changed since, the buyer must agree again. How to use it:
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
