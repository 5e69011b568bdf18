import { lruMemoize } from 'reselect';
import * as Group from '@/common/group/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import type { RootState } from '@/core/store/state';
import { type ClubReferralConfig, ImageTypes, type OwnReferralConfig } from '@/feature/home/referAFriend/types';

/* Reads the referral settings. The business's own systems write each of them as a JSON text, so they may be incomplete. */

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

const CLUB_KEYS: (keyof ClubReferralConfig)[] = [
  'bannerContent',
  'bannerImage',
  'invitationContent',
  'invitationButtonContent',
  'collectMemberId',
  'referralOption',
  'referralUrl',
  'invitationContentPrefix',
];
const isReferFriendConfig = (value: unknown): value is ClubReferralConfig =>
  isRecord(value) && CLUB_KEYS.every((key) => key in value);

const readClubConfig = lruMemoize((text?: string) => {
  if (!text) return;
  try {
    const config: unknown = JSON.parse(text);
    return isReferFriendConfig(config) ? config : undefined;
  } catch (error) {
    crashLogger.recordError(error);
  }
});
/** The club's invitation, or `undefined` if it is missing or incomplete. */
export const getXolReferFriendBannerConfiguration = (state: RootState) =>
  readClubConfig(Group.settings(state)?.addons?.xol?.referralConfiguration);

/** The club's own image. `undefined` if the banner should show the app's default image. */
export const imageBackground = ({ bannerImage }: Pick<ClubReferralConfig, 'bannerImage'>) =>
  bannerImage?.option === ImageTypes.Custom && bannerImage.url ? { uri: bannerImage.url } : undefined;

const readOwnConfig = lruMemoize((text?: string): OwnReferralConfig | undefined => {
  try {
    const config: unknown = JSON.parse(text ?? '');
    if (!isRecord(config)) return;
    const { invitationContent, invitationContentPrefix, referralUrl, toggleEnabled } = config;
    const isWhole =
      typeof invitationContent === 'string' &&
      typeof invitationContentPrefix === 'string' &&
      typeof referralUrl === 'string' &&
      typeof toggleEnabled === 'boolean';
    return isWhole ? { invitationContent, invitationContentPrefix, referralUrl, toggleEnabled } : undefined;
  } catch {
    // The result is `undefined` if the business hasn't configured the invitation yet, because reading it then fails.
  }
});
/** The invitation of the app's own referral programme, or `undefined` if it is missing or incomplete. */
export const getOwnConfiguration = (state: RootState) =>
  readOwnConfig(Group.settings(state)?.addons?.qmReferAFriend?.referralConfiguration);
