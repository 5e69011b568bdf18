/*
 * Renders a single help link whose press depends on the contacts in `appConstants`. With both an
 * email address and a phone number it opens an action sheet, with one of them it goes straight to
 * that contact, and with neither it renders nothing.
 */
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { callSupport, cancel, emailBody, emailSubject, emailSupport, havingTrouble } = strings.havingTroubleButton;

/** Offers to call or email the support for sign-in problems. Shows only the options that the build has configured. */
export function HavingTrouble() {
  // Must stay above the early return, because React needs the same hooks in the same order on
  // every render.
  const showActionSheet = useActionSheet();
  const { loginHelpEmail, loginHelpPhone } = appConstants;
  if (!loginHelpEmail && !loginHelpPhone) return null;

  const call = () => externalLinks.makePhoneCall(encodeURIComponent(loginHelpPhone));
  const write = () => {
    // Encoded, since a space or an `&` in the app name or the text would break the query of the
    // `mailto:` link.
    const [subject, body] = [emailSubject(WhiteLabel.appName()), emailBody].map(encodeURIComponent);
    return externalLinks.openApp(`mailto:${loginHelpEmail}?subject=${subject}&body=${body}`);
  };
  const choose = buildActionSheet(
    [{ option: callSupport, action: call }, { option: emailSupport, action: write }, { option: cancel }],
    showActionSheet,
  );
  const onPress = loginHelpEmail && loginHelpPhone ? choose : loginHelpEmail ? write : call;
  return <LinkButton onPress={onPress} text={havingTrouble} textStyle={{ fontWeight: '500' }} />;
}
