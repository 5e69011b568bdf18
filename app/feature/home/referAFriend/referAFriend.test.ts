import { stateOf } from '@/common/testing/people';
import { crashLogger } from '@/core/errors/crashLogger';
import {
  getOwnConfiguration,
  getXolReferFriendBannerConfiguration,
  imageBackground,
} from '@/feature/home/referAFriend/configurations';
import { buildInvitation } from '@/feature/home/referAFriend/invitation';

const club = {
  bannerContent: '',
  bannerImage: null,
  invitationContent: null,
  invitationButtonContent: '',
  collectMemberId: false,
  referralOption: '',
  referralUrl: '',
  invitationContentPrefix: '',
};
const own = { invitationContent: 'Come!', invitationContentPrefix: '', referralUrl: '', toggleEnabled: true };

const stateWith = (addons: object) => {
  const state = stateOf('fullClient');
  return { ...state, groupSettings: { [state.user.userid!]: { addons } } } as typeof state;
};

test("a club's invitation must be complete, and invalid JSON is reported", () => {
  const record = jest.spyOn(crashLogger, 'recordError').mockReturnValue(undefined as never);
  const read = (text?: string) =>
    getXolReferFriendBannerConfiguration(stateWith({ xol: { referralConfiguration: text } }));
  expect(read(JSON.stringify(club))).toEqual(club);
  const { collectMemberId, ...part } = club;
  for (const text of [JSON.stringify(part), 'null', undefined]) expect(read(text)).toBeUndefined();
  expect(record).not.toHaveBeenCalled();
  expect(read('{')).toBeUndefined();
  expect(record).toHaveBeenCalledTimes(1);
});

test("the app's own invitation needs all fields with their types, and drops other fields", () => {
  const read = (config: unknown) =>
    getOwnConfiguration(stateWith({ qmReferAFriend: { referralConfiguration: JSON.stringify(config) } }));
  expect(read({ ...own, more: 1 })).toEqual(own);
  for (const config of [{ ...own, toggleEnabled: 'true' }, { ...own, referralUrl: null }, null, []]) {
    expect(read(config)).toBeUndefined();
  }
  expect(getOwnConfiguration(stateWith({}))).toBeUndefined();
});

test("only a custom image replaces the banner's default image", () => {
  const url = 'https://club.example/a.png';
  expect(imageBackground({ bannerImage: { option: 'Custom', url } })).toEqual({ uri: url });
  for (const bannerImage of [{ option: 'NoImage' as const, url }, { option: 'Custom' as const }, null]) {
    expect(imageBackground({ bannerImage })).toBeUndefined();
  }
});

test.each([
  ['studio.me/app/booking/42', 'https://studio.me/app/booking/42?referrer=11'],
  ['http://studio.me/app/booking?day=1', 'http://studio.me/app/booking?day=1&referrer=11'],
  ['https://studio.com/app/booking', 'https://studio.com/app/booking'],
  ['https://studio.com/a.me/app/booking', 'https://studio.com/a.me/app/booking'],
])('the link for %s contains the referrer only if it opens a booking page', (referralUrl, link) => {
  expect(buildInvitation({ ...own, referralUrl }, 11)).toBe(`Come!\n${link}`);
});
