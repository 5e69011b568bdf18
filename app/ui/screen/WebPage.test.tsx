import { act, fireEvent, screen } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import type { WebPage as Page } from '@/platform/webView/types';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { WebPage } from '@/ui/screen/WebPage';

const mockRetry = jest.fn();
let mockPage: Page;
jest.mock('@/platform/webView/WebView', () => ({
  WebView: (page: Page) => {
    mockPage = page;
    return page.renderFailure(mockRetry);
  },
}));

test('the back button goes back within a web page first, and a page that failed can be loaded again', () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const goBack = jest.fn();
  renderIn(<WebPage uri="https://gym.example" />);
  fireEvent.press(screen.getByText('TRY AGAIN'));
  expect(mockRetry).toHaveBeenCalledTimes(1);

  expect(listen).not.toHaveBeenCalled();
  act(() => mockPage.onWayBack?.(goBack));
  expect(listen.mock.lastCall?.[1]({ type: 'hardwareBackPress', timeStamp: 0 })).toBe(true);
  expect(goBack).toHaveBeenCalledTimes(1);
});
