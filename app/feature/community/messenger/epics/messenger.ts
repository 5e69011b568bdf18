import { combineEpics } from '@/core/store/epics';
import { cardEpics } from '@/feature/community/messenger/epics/cards/share';
import { composeEpics } from '@/feature/community/messenger/epics/compose/compose';
import { attachFileEpic } from '@/feature/community/messenger/epics/files/attach';
import { openFileEpics } from '@/feature/community/messenger/epics/files/open';
import { saveVideoEpics } from '@/feature/community/messenger/epics/files/saveVideo';
import { reactionEpics } from '@/feature/community/messenger/epics/live/reactions';
import { addMediaEpics } from '@/feature/community/messenger/epics/media/add';
import { mediaQueueEpics } from '@/feature/community/messenger/epics/media/queue';
import { savePhotoEpic } from '@/feature/community/messenger/epics/media/savePhoto';
import { uploadMediaEpics } from '@/feature/community/messenger/epics/media/upload';
import { threadSearchEpics } from '@/feature/community/messenger/epics/search/search';
import { editingEpics } from '@/feature/community/messenger/epics/sending/edit';
import { pushEpics } from '@/feature/community/messenger/epics/sending/push';
import { sendingEpics } from '@/feature/community/messenger/epics/sending/text';
import { threadListEpics } from '@/feature/community/messenger/epics/threads/lists';
import { messageListEpics } from '@/feature/community/messenger/epics/threads/messages';
import { openThreadEpics } from '@/feature/community/messenger/epics/threads/open';
import { voiceMessageEpics } from '@/feature/community/messenger/epics/voice/voice';

/** All epics of the messenger, except those for the web socket and the side panel. */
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
