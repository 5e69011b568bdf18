import { useDispatch, useStore } from 'react-redux';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import type { RootState } from '@/core/store/state';
import { attachFile } from '@/feature/community/messenger/actions/sidePanel';
import { openImportWodScreen } from '@/feature/community/messenger/actions/threads';
import { isMentionAvailable } from '@/feature/community/messenger/selectors/threads';
import { openProductShareScreen } from '@/feature/purchases/storeProducts/actions';
import { openAppointmentShareScreen } from '@/feature/schedule/appointments/actions';

/* Callbacks that the composer's buttons and its menu share. Without `threadId`, they add to a new message. */

export const useAttachButton = (threadId?: number) => {
  const dispatch = useDispatch();
  return { onAttachmentPress: () => devicePermissions.request('storage', () => dispatch(attachFile(threadId))) };
};

export const useWodButton = (threadId: number) => {
  const dispatch = useDispatch();
  return { onWodPress: () => dispatch(openImportWodScreen(threadId)) };
};

const useMentionsAvailable = (threadID?: number) => {
  const { getState } = useStore<RootState>();
  return () => threadID !== undefined && isMentionAvailable(threadID)(getState());
};

export const useAppointmentShareButton = (threadID?: number) => {
  const dispatch = useDispatch();
  const mentionsAvailable = useMentionsAvailable(threadID);
  return {
    onAppointmentPress: () =>
      dispatch(openAppointmentShareScreen({ threadID, mentionsAvailable: mentionsAvailable() })),
  };
};

export const useProductShareButton = (threadID?: number) => {
  const dispatch = useDispatch();
  const mentionsAvailable = useMentionsAvailable(threadID);
  return {
    onProductPress: () =>
      dispatch(openProductShareScreen({ threadInfo: { threadID }, mentionsAvailable: mentionsAvailable() })),
  };
};
