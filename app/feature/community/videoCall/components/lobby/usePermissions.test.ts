import { act, renderHook, waitFor } from '@testing-library/react-native';
import { usePermissions } from '@/feature/community/videoCall/components/lobby/usePermissions';
import { alert } from '@/platform/alert/alert';
import { permissions } from '@/platform/permissions/permissions';
import { type PermissionStatus, RESULTS } from '@/platform/permissions/types';
import { system } from '@/platform/system/system';

jest.mock('@/platform/permissions/permissions', () => ({ permissions: {}, openSettings: jest.fn() }));

test("rejoining a call offers the phone's settings only if the phone doesn't ask for the camera again", async () => {
  const offer = jest.spyOn(alert, 'show').mockImplementation(() => undefined);
  let answer: PermissionStatus = RESULTS.BLOCKED;
  permissions.camera = { check: async () => RESULTS.BLOCKED, request: async () => answer };
  permissions.microphone = { check: async () => RESULTS.GRANTED, request: async () => RESULTS.GRANTED };
  const { result } = await renderHook(usePermissions);
  await waitFor(() => expect(result.current.isRefused).toBe(true));
  expect(offer).not.toHaveBeenCalled();
  await act(() => result.current.askAgain());
  expect(offer).toHaveBeenCalledWith(expect.objectContaining({ message: expect.stringContaining('camera') }));

  // Android also reports "blocked" after its dialog was closed without an answer, and then still asks.
  jest.replaceProperty(system, 'isAndroid', true);
  answer = RESULTS.GRANTED;
  await act(() => result.current.askAgain());
  await waitFor(() => expect(result.current.permissionStatus).toBe(RESULTS.GRANTED));
  expect(offer).toHaveBeenCalledTimes(1);
});
