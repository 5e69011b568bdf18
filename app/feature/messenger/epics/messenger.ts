import { combineEpics } from '@/core/store/epics';
import { cardEpics } from '@/feature/messenger/epics/cards/share';
import { openNewMessageComposeEpic } from '@/feature/messenger/epics/compose/open';
import { addMediaEpics } from '@/feature/messenger/epics/media/add';
import { mediaQueueEpics } from '@/feature/messenger/epics/media/queue';
import { savePhotoEpic } from '@/feature/messenger/epics/media/savePhoto';
import { uploadMediaEpics } from '@/feature/messenger/epics/media/upload';
import { editingEpics } from '@/feature/messenger/epics/sending/edit';
import { pushEpics } from '@/feature/messenger/epics/sending/push';
import { sendingEpics } from '@/feature/messenger/epics/sending/text';
import { threadListEpics } from '@/feature/messenger/epics/threads/lists';
import { messageListEpics } from '@/feature/messenger/epics/threads/messages';
import { openThreadEpics } from '@/feature/messenger/epics/threads/open';

/** All but the socket and the side panel, which have places of their own. */
export const messengerEpics = combineEpics(
  openThreadEpics,
  messageListEpics,
  threadListEpics,
  sendingEpics,
  editingEpics,
  cardEpics,
  addMediaEpics,
  uploadMediaEpics,
  mediaQueueEpics,
  savePhotoEpic,
  pushEpics,
  openNewMessageComposeEpic,
);
