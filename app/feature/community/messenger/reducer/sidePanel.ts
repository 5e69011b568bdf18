import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  appendAttachments,
  attachmentsAppendProgress,
  attachmentsProgress,
  setAttachments,
} from '@/feature/community/messenger/actions/sidePanel';
import type { AttachmentPage, AttachmentType, MessengerSidePanelState } from '@/feature/community/messenger/types';

export const persist: SlicePersistence<MessengerSidePanelState> = {
  copy: 'late',
  blacklist: ['progress'],
};

const initialState: MessengerSidePanelState = {
  attachments: { attachment: {}, wodByThread: {}, filesByThread: {} },
  progress: {
    wodProgress: { inProgress: false, appendProgress: false },
    filesProgress: { inProgress: false, appendProgress: false },
  },
};

const listsOf = ({ attachments }: MessengerSidePanelState, type: AttachmentType) =>
  type === 'workout' ? attachments.wodByThread : attachments.filesByThread;
const progressOf = ({ progress }: MessengerSidePanelState, type: AttachmentType) =>
  type === 'workout' ? progress.wodProgress : progress.filesProgress;

const putPage = ({ attachments: { attachment } }: MessengerSidePanelState, { attachments }: AttachmentPage) =>
  attachments.map((one) => {
    attachment[one.messageAttachmentID] = one;
    return one.messageAttachmentID;
  });

export const sidePanelReducer = createReducer(initialState, (on) => {
  on.addCase(setAttachments, (state, { payload: { threadID, data, attachmentType } }) => {
    listsOf(state, attachmentType)[threadID] = { total: data.total, attachments: putPage(state, data) };
  })
    .addCase(appendAttachments, (state, { payload: { threadID, data, attachmentType } }) => {
      const lists = listsOf(state, attachmentType);
      const known = lists[threadID]?.attachments ?? [];
      lists[threadID] = { total: data.total, attachments: [...known, ...putPage(state, data)] };
    })
    .addCase(attachmentsProgress, (state, { payload: { progress, attachmentType } }) => {
      progressOf(state, attachmentType).inProgress = progress;
    })
    .addCase(attachmentsAppendProgress, (state, { payload: { progress, attachmentType } }) => {
      progressOf(state, attachmentType).appendProgress = progress;
    });
});
