import { renderHook } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';
import { system } from '@/platform/system/system';
import { useAnnouncement } from './useAnnouncement';

test.each([
  { isIOS: true, said: ['20 g', 'Too much'] },
  // Other systems read the live region, so the text would be heard twice.
  { isIOS: false, said: [] },
])('announces each changed text once, but only on iPhones: $isIOS', ({ isIOS, said }) => {
  jest.replaceProperty(system, 'isIOS', isIOS);
  const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions').mockReset();
  const texts = ['10 g', '10 g', '20 g', '20 g', undefined, 'Too much'];
  const { rerender } = renderHook<void, string | undefined>(useAnnouncement, { initialProps: texts[0] });
  for (const text of texts.slice(1)) rerender(text);
  expect(announce.mock.calls.map(([text]) => text)).toEqual(said);
});
