import { filePaths } from '@/core/files/paths';
import { appConstants } from '@/core/server/constants';
import { build } from '@/platform/build/build';
import { type Api, type Call, Download, Refusal } from '../api';
import type { Business } from '../business';
import { fileAddress, type StoredFile } from '../seed/files';
import { checkFile } from './attachments';

const find = (business: Business, id: unknown) => {
  const file = business.files[Number(id) - 1];
  if (!file) throw new Refusal(404, 'This file is no longer there', 404);
  return file;
};

const download = ({ type, content }: StoredFile) => new Download(type, content);

/** Stores a file and returns its id. */
const store = (business: Business, file: Omit<StoredFile, 'modified'>) =>
  business.files.push({ ...file, modified: Date.now() });

const finish = ({ business, account, push, send }: Call, id: number) => {
  const { data } = find(business, id);
  return business.uploads[data.attachType]?.({ id, data, account, push, send });
};

export const filesApi: Api = {
  [filePaths.upload]: async (call) => {
    const { business, body, headers, account } = call;
    const parsed = await new Response(body, { headers: { 'content-type': headers['content-type'] ?? '' } }).formData();
    // The types of React Native don't include reading a form.
    const form = parsed as unknown as Map<string, string | File>;
    const file = [...form.values()].find((value) => typeof value !== 'string');
    if (!file) throw new Refusal(406, 'The file is missing', 406);
    const content = Buffer.from(await file.arrayBuffer());
    const data = JSON.parse(String(form.get('data')));
    if (!data.filename) throw new Refusal(406, 'The file has no name', 406);
    checkFile(call, data);
    const type = file.type || 'application/octet-stream';
    const id = store(business, { type, content, data: { ...data, creator: account.id } });
    return { id, modified: find(business, id).modified, ...finish(call, id) };
  },

  [filePaths.getVideoUploadUrl]: ({ business, body: { contentType, ...data } }) => {
    const id = store(business, { type: contentType, content: Buffer.alloc(0), data });
    return { id, uploadUrl: `https://api.${build.apiEndpoint}.com/${appConstants.APIVersion}/storage?id=${id}` };
  },
  /** The file storage. It checks no user: everyone who knows the address can write to it. */
  storage: {
    open: true,
    handle: ({ business, query, body }) => {
      find(business, query.id).content = body;
    },
  },
  [filePaths.finishVideoUpload]: (call) => {
    const { id, videoIsVertical } = call.body;
    const file = find(call.business, id);
    if (!file.content.length) throw new Refusal(406, 'The video has not arrived', 406);
    file.data.videoIsVertical = videoIsVertical;
    return finish(call, id);
  },
  [filePaths.delete]: (call) => {
    const { business, body } = call;
    const { data } = find(business, body.id);
    checkFile(call, data);
    business.files[body.id - 1] = undefined;
    business.removals[data.attachType]?.(data);
  },

  [filePaths.getUrl]: (call) => {
    const { business, body } = call;
    const { id, size } = body;
    const { data } = find(business, id);
    checkFile(call, data);
    // For a video, a requested size applies only to its preview image.
    return {
      url: fileAddress((size && data.thumbnail) || id),
      expires: new Date(Date.now() + 60 * 60 * 1000).toISOString(),
    };
  },
  'file/getFile': { open: true, handle: ({ business, query }) => download(find(business, query.id)) },
  [filePaths.getProfileImage]: ({ business, query }) => {
    const index = business.files.findLastIndex(
      (file) => file?.data.attachType === 'profileIcon' && String(file.data.attachTo) === query.userid,
    );
    return download(find(business, index + 1));
  },
};
