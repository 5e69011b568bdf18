import { convertToUtc } from '@/common/dates/dateHelpers';
import { attachmentPaths } from '@/feature/people/attachments/paths';
import { type AttachmentFile, USER_ATTACHMENT } from '@/feature/people/attachments/types';
import { type Api, type Call, Refusal } from '../api';
import { findManaged } from './user';

export const attachmentsApi: Api = {
  [attachmentPaths.getList]: (call: Call<{ attachTo: number; attachType: string }>): { files: AttachmentFile[] } => {
    const { attachTo, attachType } = call.body;
    checkFile(call, call.body);
    const { files, profiles } = call.business;
    const found = files.flatMap((file, index) => {
      if (file?.data.attachType !== attachType || file.data.attachTo !== attachTo) return [];
      const { filename: fileName, fileType: contentType = file.type, creator } = file.data;
      const { firstName, lastName } = profiles[creator] ?? {};
      return { id: index + 1, fileName, contentType, modified: file.modified, creatorName: `${firstName} ${lastName}` };
    });
    return {
      files: found
        .sort((one, other) => other.modified - one.modified)
        .map(({ modified, ...file }) => ({ ...file, created: convertToUtc(modified) })),
    };
  },
};

/** Rejects requests for a client's files from users who can't manage this client. */
export const checkFile = (call: Call, { attachTo, attachType }: { attachTo: number | string; attachType: string }) => {
  if (attachType !== USER_ATTACHMENT) return;
  if (call.business.profiles[call.account.id].type === 'client') throw new Refusal(403, 'Only staff can do this', 403);
  findManaged(call, Number(attachTo));
};
