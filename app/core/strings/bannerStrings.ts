/**
 * Holds banner texts; the leading asterisk in `subscribeInfo` is part of what is displayed.
 */
export const bannerStrings = {
  subscribeInfo: '*Program that is attached to the group will be added as an add-on program to the members.',
  more: 'More...',
  expiredPhase: 'New training phase needed since the last training phase expired',
};
