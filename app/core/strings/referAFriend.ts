const bannerText = (name: string) => `Refer a friend to join you at ${name}!`;
const ratesApply = 'Message & data rates may apply.';

/** The texts for inviting friends: `club` for clubs, `own` for all other businesses. */
export const referAFriend = {
  club: { title: 'INVITE A FRIEND', bannerText, invite: 'INVITE', share: 'Share', ratesApply },
  own: { title: 'Invite a friend', bannerText, invite: 'Invite', ratesApply },
};
