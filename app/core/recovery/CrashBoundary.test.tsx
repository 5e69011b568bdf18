/*
 * Renders one working and one failing screen to check how both boundaries work together: the inner
 * one stores its screen and throws the error again, and the outer one reports it.
 */
import { render, screen } from '@testing-library/react-native';
import { CrashBoundary } from '@/core/recovery/CrashBoundary';
import { drawing } from '@/core/recovery/drawing';
import { ScreenBoundary } from '@/core/recovery/ScreenBoundary';
import { reportFatalError } from '@/platform/errorHandler/errorHandler';

jest.mock('@/platform/errorHandler/errorHandler', () => ({ reportFatalError: jest.fn() }));

const error = new Error('no such theme');
const Broken = () => {
  throw error;
};

test('an error while rendering is reported as fatal, with its screen', () => {
  // React also logs caught errors to the console.
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  render(
    <CrashBoundary>
      <ScreenBoundary screen="Note">note</ScreenBoundary>
      <ScreenBoundary screen="Colours">
        <Broken />
      </ScreenBoundary>
    </CrashBoundary>,
  );
  // Reported once, as the same object, although it passed two boundaries.
  expect(jest.mocked(reportFatalError).mock.calls).toEqual([[error]]);
  expect(drawing).toEqual({ hasFailed: true, screen: 'Colours' });
  // The working screen disappears as well.
  expect(screen.toJSON()).toBeNull();
});
