import type { RootState } from '@/core/store/state';
import type { GroupProgram } from '@/feature/community/groups/types';

const NO_PROGRAM: GroupProgram = Object.freeze({});

/** The program that the group's members follow, an empty record when there is none. */
export const masterProgram =
  (groupID: number) =>
  ({ userGroups }: RootState): GroupProgram =>
    userGroups.groupAddons[groupID]?.addons?.masterProgram ?? NO_PROGRAM;
export const masterProgramLoading = ({ userGroups }: RootState) => userGroups.inProgress;

// What was shared in a thread, by the thread's id

const NONE: number[] = [];

const wods = ({ messengerSidePanel }: RootState) => messengerSidePanel.attachments.wodByThread;
const files = ({ messengerSidePanel }: RootState) => messengerSidePanel.attachments.filesByThread;

export const wodTotal = (threadID: number) => (state: RootState) => wods(state)[threadID]?.total ?? 0;
export const filesTotal = (threadID: number) => (state: RootState) => files(state)[threadID]?.total ?? 0;
/** A page that was loaded while something was shared can repeat ids. */
export const wodAttachmentsList = (threadID: number) => (state: RootState) =>
  wods(state)[threadID]?.attachments ?? NONE;
export const filesAttachmentsList = (threadID: number) => (state: RootState) =>
  files(state)[threadID]?.attachments ?? NONE;
/** An empty list is known too. */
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
