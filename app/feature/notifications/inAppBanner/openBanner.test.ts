import { navigateTo } from '@/common/navigation/actions';
import { deepLinkReceive } from '@/core/links/actions';
import { getOpenAction } from '@/feature/notifications/inAppBanner/openBanner';

test.each([
  ['https://gym.example/sale', navigateTo('InAppBannerWebView', { uri: 'https://gym.example/sale' })],
  [' quillmoor://workout/12', deepLinkReceive('quillmoor://workout/12')],
  ['javascript:alert(document.cookie)//https://gym.example', undefined],
  ['java\nscript:alert(1)', undefined],
  ['data:text/html,<script>alert(1)</script>', undefined],
  ['file:///data/user/0/files/store.json', undefined],
  [null, undefined],
])('the banner’s address %j', (address, opening) => {
  expect(getOpenAction(address)).toEqual(opening);
});
