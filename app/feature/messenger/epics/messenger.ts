import { combineEpics } from '@/core/store/epics';
import { cardEpics } from '@/feature/messenger/epics/cards/share';
import { composeEpics } from '@/feature/messenger/epics/compose/compose';
import { attachFileEpic } from '@/feature/messenger/epics/files/attach';
import { openFileEpics } from '@/feature/messenger/epics/files/open';
import { saveVideoEpics } from '@/feature/messenger/epics/files/saveVideo';
import { reactionEpics } from '@/feature/messenger/epics/live/reactions';
import { addMediaEpics } from '@/feature/messenger/epics/media/add';
import { mediaQueueEpics } from '@/feature/messenger/epics/media/queue';
import { savePhotoEpic } from '@/feature/messenger/epics/media/savePhoto';
import { uploadMediaEpics } from '@/feature/messenger/epics/media/upload';
import { threadSearchEpics } from '@/feature/messenger/epics/search/search';
import { editingEpics } from '@/feature/messenger/epics/sending/edit';
import { pushEpics } from '@/feature/messenger/epics/sending/push';
import { sendingEpics } from '@/feature/messenger/epics/sending/text';
import { threadListEpics } from '@/feature/messenger/epics/threads/lists';
import { messageListEpics } from '@/feature/messenger/epics/threads/messages';
import { openThreadEpics } from '@/feature/messenger/epics/threads/open';
import { voiceMessageEpics } from '@/feature/messenger/epics/voice/voice';

/** All but the socket and the side panel, which have places of their own. */
export const messengerEpics = combineEpics(
  openThreadEpics,
  messageListEpics,
  threadListEpics,
  threadSearchEpics,
  sendingEpics,
  editingEpics,
  cardEpics,
  addMediaEpics,
  uploadMediaEpics,
  mediaQueueEpics,
  savePhotoEpic,
  voiceMessageEpics,
  attachFileEpic,
  openFileEpics,
  saveVideoEpics,
  pushEpics,
  reactionEpics,
  composeEpics,
);
