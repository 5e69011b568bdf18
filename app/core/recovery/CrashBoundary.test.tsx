import { render, screen } from '@testing-library/react-native';
import { CrashBoundary } from '@/core/recovery/CrashBoundary';
import { drawing } from '@/core/recovery/drawing';
import { reportFatalError } from '@/platform/errorHandler/errorHandler';

jest.mock('@/platform/errorHandler/errorHandler', () => ({ reportFatalError: jest.fn() }));

const error = new Error('no such theme');
const Broken = () => {
  throw error;
};

test('an error in drawing is as fatal as any other', () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  render(
    <CrashBoundary>
      <Broken />
    </CrashBoundary>,
  );
  expect(reportFatalError).toHaveBeenCalledWith(error);
  expect(drawing.hasFailed).toBe(true);
  expect(screen.toJSON()).toBeNull();
});
