import { useDispatch, useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { addFileMessageCompose, addMultipleFileMessageCompose } from '@/feature/community/messenger/actions/compose';
import { addMessengerFile, addMultipleMessengerFiles } from '@/feature/community/messenger/actions/media';
import { isForNewMessage } from '@/feature/community/messenger/isForNewMessage';
import type { MediaData, MediaKind } from '@/feature/community/messenger/types';

/** Returns functions that send media to the thread, or to the clients who are selected for a new message. */
export const useSendMedia = (threadId?: number) => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const isFirstMessage = () => threadId === undefined || isForNewMessage(threadId, getState());
  return {
    sendOne: (mediaData: MediaData, comment: string, type: MediaKind) => {
      const uri = type === 'video' ? mediaData.uri : undefined;
      const media = { threadId, mediaData, comment, type, uri };
      dispatch(isFirstMessage() ? addFileMessageCompose(media) : addMessengerFile(media));
    },
    /** `picked` is how many photos the user had selected before they removed some. It is only used for the usage statistics. */
    sendPhotos: (mediaData: MediaData[], comment: string, picked: number) => {
      const media = { threadId, mediaData, comment, type: 'photo' as const };
      dispatch(isFirstMessage() ? addMultipleFileMessageCompose(media) : addMultipleMessengerFiles(media));
      dispatch(qlUsageThrowEvent(EVENT_ACTION.MESSANGER_MULTIPLE_IMAGES_SELECT, { imagesCount: picked }));
    },
  };
};
