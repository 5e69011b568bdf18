import { navigateTo } from '@/common/navigation/actions';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { deepLinkReceive } from '@/core/links/actions';
import { getOpening } from '@/feature/notifications/inAppBanner/openBanner';

test.each([
  ['https://gym.example/sale', navigateTo('InAppBannerWebView', { uri: 'https://gym.example/sale' })],
  ['http://gym.example/sale', 'http://gym.example/sale'],
  [' quillmoor://workout/12', deepLinkReceive('quillmoor://workout/12')],
  ['javascript:alert(document.cookie)//https://gym.example', undefined],
  ['java\nscript:alert(1)', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['file:///data/user/0/files/store.json', undefined],
  [null, undefined],
])('a press on a banner opens its address only if it is safe: %j', (address, opened) => {
  const open = jest.fn();
  jest.spyOn(externalLinks, 'openLink').mockImplementation(open);
  getOpening(address)?.(open);
  expect(open.mock.calls).toEqual(opened ? [[opened]] : []);
});
