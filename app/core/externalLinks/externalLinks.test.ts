import { externalLinks } from '@/core/externalLinks/externalLinks';
import { alert } from '@/platform/alert/alert';
import * as links from '@/platform/links/links';
import { system } from '@/platform/system/system';

const opened: string[] = [];
/** The links that an app on this phone can open. */
let known = /./;
const follow = async (link: string) => {
  if (!known.test(link)) throw new Error('no app');
  opened.push(link);
};
jest.spyOn(links, 'open').mockImplementation(follow);
jest.spyOn(links, 'openPackage').mockImplementation(follow);
jest.spyOn(links, 'openPage').mockImplementation(follow);
const show = jest.spyOn(alert, 'show').mockImplementation(() => undefined);

beforeEach(() => {
  opened.length = 0;
  known = /./;
});

test("opens a partner's app, otherwise its web page, and shows a message only if both fail", async () => {
  await externalLinks.openFacebook('123');
  known = /^https:/;
  await externalLinks.openFacebook('123');
  expect(opened).toEqual(['fb://profile/123', 'https://www.facebook.com/123']);
  expect(show).not.toHaveBeenCalled();
  known = /never/;
  await externalLinks.openFacebook('123');
  expect(show).toHaveBeenCalledWith({ title: 'Could not open the link.' });
});

test('shows the number or address that a device without an app for it could not open', async () => {
  known = /never/;
  const title = 'Could not open the link.';
  await externalLinks.makePhoneCall(encodeURIComponent('+1 555 0100'));
  expect(show).toHaveBeenLastCalledWith({ title, message: '+1 555 0100' });
  await externalLinks.openApp('mailto:care@northside.fit?subject=Help');
  expect(show).toHaveBeenLastCalledWith({ title, message: 'care@northside.fit' });
});

test('a typed link gets a missing scheme, and fails without a message', async () => {
  for (const link of ['northside.fit', 'HTTP://northside.fit', 'https://northside.fit'])
    await externalLinks.openLink(link);
  expect(opened).toEqual(['https://northside.fit', 'HTTP://northside.fit', 'https://northside.fit']);
  show.mockClear();
  known = /never/;
  await externalLinks.openLink('northside.fit');
  expect(show).not.toHaveBeenCalled();
});

test.each([
  [true, ['fitbit://', 'telprompt:(555) 123-4567', 'http://maps.apple.com/?ll=1.5,2&q=Gym%20%26%20Spa']],
  [false, ['com.fitbit.FitbitMobile', 'tel:(555) 123-4567', 'geo:0,0?q=1.5,2(Gym%20%26%20Spa)']],
])('opens partner apps, calls and maps (iPhone: %s)', async (isIOS, expected) => {
  jest.replaceProperty(system, 'isIOS', isIOS);
  await externalLinks.openPartnerApp('fitbit');
  await externalLinks.makePhoneCall('(555) 123-4567');
  await externalLinks.openMap(1.5, 2, 'Gym & Spa');
  expect(opened).toEqual(expected);
});
