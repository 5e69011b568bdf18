import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { type ShareTarget, shareImages } from '@/feature/people/myProfile/images';
import { setClipboard } from '@/platform/clipboard/clipboard';
import { open, opensApps } from '@/platform/links/links';

/** Leaves out the Messenger app in browsers, because it accepts links only from other apps. */
export const shareTargets = (Object.keys(shareImages) as ShareTarget[]).filter(
  (one) => opensApps || one !== 'messenger',
);

const { message, subject } = strings.profile.earnFreeMonths;

/** Shares the referral code. Rejects if the app for it isn't installed. */
export const shareReferral = (target: ShareTarget, code: string) => {
  const page = `${appConstants.signUpLink}?code=${encodeURIComponent(code)}`;
  const plain = message(code, page);
  const [link, text] = [page, plain].map(encodeURIComponent);
  const addresses: Record<Exclude<ShareTarget, 'copy'>, string> = {
    messenger: `fb-messenger://share?link=${link}`,
    facebook: `https://www.facebook.com/sharer/sharer.php?u=${link}&quote=${text}`,
    twitter: `https://twitter.com/intent/tweet?text=${text}`,
    whatsapp: `${opensApps ? 'whatsapp://send' : 'https://wa.me/'}?text=${text}`,
    // iOS expects "&" before the body and Android "?". Each ignores the other character.
    sms: `sms:?&body=${text}`,
    mailto: `mailto:?subject=${encodeURIComponent(subject)}&body=${text}`,
  };
  return target === 'copy' ? setClipboard(plain) : open(addresses[target]);
};
