/*
 * Supplies example screens for a catalogue of components, filled with made-up payment methods,
 * amounts and club texts. The rows and cards draw on one shared list of methods, while the consent
 * examples run the real privacy hook on texts of different kinds. `entries` gives each example a
 * title and is what the catalogue imports.
 */
import { StyleSheet, View } from 'react-native';
import { strings } from '@/core/strings/strings';
import { MembershipOverdueAlert } from '@/feature/purchases/membership/components/MembershipOverdueAlert';
import { PrivacySettingsBottomSheet } from '@/feature/purchases/membership/components/privacy/PrivacySettingsBottomSheet';
import { PrivacySettingsTile } from '@/feature/purchases/membership/components/privacy/PrivacySettingsTile';
import { usePrivacySettings } from '@/feature/purchases/membership/components/privacy/usePrivacySettings';
import { PaymentHistoryInfoItem } from '@/feature/purchases/paymentInfo/components/PaymentHistoryInfoItem';
import { PaymentMethodData } from '@/feature/purchases/paymentInfo/components/PaymentMethodData';
import { PaymentMethodItem } from '@/feature/purchases/paymentInfo/components/PaymentMethodItem';
import { PaymentMethodTypes, type StoredPaymentMethod } from '@/feature/purchases/paymentInfo/types';
import { buttonIcons } from '@/ui/buttons/images';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

/**
 * The number is built from the id, so "1" gives "4241", and an id must have one digit to make
 * four. `more` is spread last and can replace any of the fields before it.
 */
const card = (id: string, type: string, expYear: number, more: Partial<StoredPaymentMethod> = {}) => ({
  accountInfoId: id,
  paymentMethodType: PaymentMethodTypes.CREDIT_CARD,
  firstName: 'Mia',
  lastName: 'Lindholm',
  lastFour: `424${id}`,
  type,
  expMonth: '03',
  expYear,
  isPrimary: false,
  ...more,
});
/**
 * The order matters: `Rows` and `Cards` pick index 0, a card with both labels, and index 5, the
 * bank account. Each id must be unique, as `Rows` uses it as the React key. The card from 2020
 * shows the expired state, while those for March 2040 stay VALID until the end of January 2040.
 */
const methods: StoredPaymentMethod[] = [
  card('1', 'Visa', 2040, { isCardOnFile: true, isPrimary: true }),
  card('2', 'MasterCard', 2020),
  card('3', 'American Express', 2040),
  card('4', 'Discover', 2040),
  card('5', 'Diners', 2040),
  {
    accountInfoId: '6',
    paymentMethodType: PaymentMethodTypes.EFT,
    firstName: 'Mia',
    lastName: 'Lindholm',
    lastFour: '0199',
    bankName: 'PORT ALDER SAVINGS BANK',
    isPrimary: true,
  },
];
/**
 * `PaymentMethodItem` disables a row that has no `onPress`, so the examples pass a handler that
 * does nothing.
 */
const nothing = () => undefined;

const Rows = () => (
  <View style={styles.page}>
    {methods.map((method) => (
      <PaymentMethodItem key={method.accountInfoId} onPress={nothing} paymentMethod={method} showChangeLabel />
    ))}
    <PaymentMethodItem isSelected onPress={nothing} paymentMethod={methods[0]} />
    <PaymentMethodItem disabled isSelected={false} onPress={nothing} paymentMethod={methods[5]} />
  </View>
);

/**
 * A bank account has no expiry status, so `paymentFailed` is what brings up the message and the
 * icon on the second card.
 */
const Cards = () => (
  <View style={styles.page}>
    <PaymentMethodData onOpenMenu={nothing} paymentMethod={methods[0]} />
    <PaymentMethodData onOpenMenu={nothing} paymentFailed paymentMethod={methods[5]} />
  </View>
);

/**
 * Posts to the top window, whichever frame it runs in. `elsewhere` swaps the double quotes for
 * backticks because its address is placed inside double-quoted attributes in `terms.long`, where a
 * double quote would end the attribute early.
 */
const claim = 'top.postMessage("scrolledToBottom", "*")';
/** Another web page. It also claims that the user has read the club's text to the end, and the app must ignore that. */
const elsewhere = `data:text/html,<p>Elsewhere</p><script>${claim.replaceAll('"', '`')}</script>`;
/**
 * Example texts with everything that can go wrong in a club's text: scripts, links that load another page in the frame, and an
 * unclosed comment that hides the rest. The link is in a shadow root, so that a search through the text doesn't find it, but a
 * press does.
 */
const terms = {
  short: `<p>Bring a towel.</p><script>${claim}</script>`,
  long: `<meta http-equiv="refresh" content="0; url=${elsewhere}"><h1>Terms</h1>
    <div><template shadowrootmode="open"><a href="${elsewhere}" target="_self">House rules</a></template></div>
    ${'<p>Members bring a towel, and put the weights back.</p>'.repeat(60)}<script>${claim}</script><!--`,
};

/**
 * The tile and the sheet get the same state object from one hook call, so both work on the same
 * consent.
 */
const Consent = ({ text }: { text: string }) => {
  const { privacySettingsState, isPrivacySettingsConfirmed } = usePrivacySettings({
    terms: text,
    autoRenewal: { frequency: 'monthly' },
    marketingPreferences: { clubName: 'Harbour Club' },
  });
  // The test ID changes with the confirmation, so a test can read the result without relying on
  // visible text.
  return (
    <View style={styles.page} testID={isPrivacySettingsConfirmed ? 'agreed' : 'not agreed'}>
      <PrivacySettingsTile privacySettingsState={privacySettingsState} />
      <PrivacySettingsBottomSheet privacySettingsState={privacySettingsState} />
    </View>
  );
};

const Details = () => (
  <View>
    <PaymentHistoryInfoItem title="Status" value="Active" />
    <PaymentHistoryInfoItem image={buttonIcons.warning} title="Amount overdue" value="$49.99" warning />
  </View>
);

const styles = StyleSheet.create({ page: { gap: 8, padding: 16 } });

/**
 * The terms examples are wrapped in functions to bind their text, since an entry holds only a
 * component and no props for it.
 */
export const entries: CatalogueEntry[] = [
  { title: strings.paymentInfoXOL.title, Component: Rows },
  { title: 'One payment method', Component: Cards },
  { title: 'Details', Component: Details },
  { title: 'Overdue', Component: MembershipOverdueAlert },
  { title: 'Short terms', Component: () => <Consent text={terms.short} /> },
  { title: 'Long terms', Component: () => <Consent text={terms.long} /> },
  { title: 'No terms', Component: () => <Consent text="" /> },
];
