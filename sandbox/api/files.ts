import { type Api, Download, Refusal } from '../api';
import { fileAddress, type StoredFile } from '../seed/files';

const send = (file: StoredFile | undefined) => {
  if (!file) throw new Refusal(404, 'This file is no longer there', 404);
  return new Download(file.type, file.content);
};

export const filesApi: Api = {
  'file/upload': async ({ business, body, headers }) => {
    const parsed = await new Response(body, { headers: { 'content-type': headers['content-type'] ?? '' } }).formData();
    // The phone toolkit's types hide that a form can be read.
    const form = parsed as unknown as Map<string, string | File>;
    const file = [...form.values()].find((value) => typeof value !== 'string');
    if (!file) throw new Refusal(406, 'The file is missing', 406);
    const modified = Date.now();
    const content = Buffer.from(await file.arrayBuffer());
    const data = JSON.parse(String(form.get('data')));
    business.files.push({ type: file.type || 'application/octet-stream', content, modified, data });
    const id = business.files.length;
    if (data.attachType === 'profileIcon') business.profiles[data.attachTo].profileIconUrl = fileAddress(id);
    return { id, modified };
  },
  'file/getUrl': ({ business, body }) => {
    if (!business.files[body.id - 1]) throw new Refusal(404, 'This file is no longer there', 404);
    return {
      url: fileAddress(body.id),
      expires: new Date(Date.now() + 60 * 60 * 1000).toISOString(),
    };
  },
  'file/getFile': { open: true, handle: ({ business, query }) => send(business.files[Number(query.id) - 1]) },
  'file/getProfileImage': ({ business, query }) =>
    send(
      business.files.findLast(
        ({ data }) => data.attachType === 'profileIcon' && String(data.attachTo) === query.userid,
      ),
    ),
};
