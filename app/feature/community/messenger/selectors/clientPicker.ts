/*
 * Reads from the store whether the client picker is busy.
 */
import type { RootState } from '@/core/store/state';

export const getClientPickerProgress = ({ clientPicker }: RootState) => clientPicker.inProgress;
