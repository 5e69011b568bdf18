import type { RootState } from '@/core/store/state';
import type { GroupProgram } from '@/feature/community/groups/types';

const NO_PROGRAM: GroupProgram = Object.freeze({});

/** The program that the group's members follow. An empty record if there is none. */
export const masterProgram =
  (groupID: number) =>
  ({ userGroups }: RootState): GroupProgram =>
    userGroups.groupAddons[groupID]?.addons?.masterProgram ?? NO_PROGRAM;

// Selectors for the workouts and files that were shared in a thread

const NONE: number[] = [];

const wods = ({ messengerSidePanel }: RootState) => messengerSidePanel.attachments.wodByThread;
const files = ({ messengerSidePanel }: RootState) => messengerSidePanel.attachments.filesByThread;

export const wodTotal = (threadID: number) => (state: RootState) => wods(state)[threadID]?.total ?? 0;
export const filesTotal = (threadID: number) => (state: RootState) => files(state)[threadID]?.total ?? 0;
/** The list may contain an id twice, if something was shared while a page was loading. */
export const wodAttachmentsList = (threadID: number) => (state: RootState) =>
  wods(state)[threadID]?.attachments ?? NONE;
export const filesAttachmentsList = (threadID: number) => (state: RootState) =>
  files(state)[threadID]?.attachments ?? NONE;
/** True once the list has been loaded, also if it is empty. */
export const areWodsKnown = (threadID: number) => (state: RootState) => wods(state)[threadID] !== undefined;
export const areFilesKnown = (threadID: number) => (state: RootState) => files(state)[threadID] !== undefined;

export const attachmentItem =
  (messageAttachmentID: number) =>
  ({ messengerSidePanel }: RootState) =>
    messengerSidePanel.attachments.attachment[messageAttachmentID];

export const wodProgress = ({ messengerSidePanel }: RootState) => messengerSidePanel.progress.wodProgress.inProgress;
export const filesProgress = ({ messengerSidePanel }: RootState) =>
  messengerSidePanel.progress.filesProgress.inProgress;
export const wodAppendProgress = ({ messengerSidePanel }: RootState) =>
  messengerSidePanel.progress.wodProgress.appendProgress;
export const filesAppendProgress = ({ messengerSidePanel }: RootState) =>
  messengerSidePanel.progress.filesProgress.appendProgress;
