/*
 * Turns finished uploads into messages. Upload handlers are added to business.uploads, and the
 * voice message requests are answered by messageFilesApi; both build a MessageFile and pass it to
 * postFile, which picks the thread or threads. Files are shared through business.files, where a
 * file's id is its position plus one. A video needs two uploads in order, first the video and then
 * its preview image; a voice message needs its upload URL, then its bytes, then a finish request.
 */
import { filePaths } from '@/core/files/paths';
import { appConstants } from '@/core/server/constants';
import { MessageSendType } from '@/feature/community/messenger/types';
import { build } from '@/platform/build/build';
import { type Api, type Call, Refusal } from '../api';
import type { Business, Seed } from '../business';
import { pictureSize } from '../pictureSize';
import type { Upload } from '../seed/files';
import type { MessageFile } from '../seed/messenger';
import { findThread, openThread, post } from '../threads';

/* Uploads of photos, videos, documents and recordings. Each creates a message after it is complete. */

type Place = { threadID: number } | { recipients: number[]; conversationType: MessageSendType };

/**
 * File ids start at 1, so id 1 is files[0]. When no such file exists, pictureSize gets a two-byte
 * buffer instead of undefined.
 */
const toFile = ({ files }: Business, { id, data }: Pick<Upload, 'id' | 'data'>): MessageFile => ({
  id,
  contentType: data.fileType ?? data.type ?? 'application/octet-stream',
  fileName: data.filename ?? '',
  image: pictureSize(files[id - 1]?.content ?? Buffer.alloc(2)),
  uploadIdentifier: data.metaData?.details?.uploadIdentifier,
});

/** Sends a file to a thread, to several users together, or to each of them separately. */
const postFile = (
  call: Pick<Call, 'business' | 'account' | 'send' | 'push'>,
  place: Place,
  body: string,
  file: MessageFile,
) => {
  // placeOf only casts attachTo to a number without converting it, hence the Number call here.
  if ('threadID' in place) return post(call, findThread(call, Number(place.threadID)), { body, file });
  const { recipients, conversationType } = place;
  // For recipients 7 and 9, Group gives [[7, 9]] and one shared thread, while any other type gives
  // [[7], [9]] and two threads.
  const circles = conversationType === MessageSendType.Group ? [recipients] : recipients.map((id) => [id]);
  const messages = circles.map((circle) => post(call, openThread(call, circle), { body, file }));
  // Callers get only the first message, even when several were posted.
  return messages[0];
};

const placeOf = ({ attachTo, massMessage }: Upload['data'], isMass: boolean): Place =>
  isMass ? massMessage : { threadID: attachTo as number };

/** Creates the message for a video after its preview image has been uploaded. */
const finishVideo =
  (business: Business, isMass: boolean) =>
  ({ id: thumbnail, data: { attachTo, metaData }, ...call }: Upload) => {
    // The preview image's attachTo holds the file id of its video. The video's own attachTo holds
    // the thread, which is why the place and the notes below come from video.data.
    const id = Number(attachTo);
    const video = business.files[id - 1];
    if (!video) throw new Refusal(404, 'The video is no longer there', 404);
    video.data.thumbnail = thumbnail;
    // The size sent with the preview image replaces the one toFile measured from the video's
    // bytes, so image must come after the spread.
    const file = { ...toFile(business, { id, data: video.data }), image: metaData?.size };
    const { id: messageID } = postFile(
      { business, ...call },
      placeOf(video.data, isMass),
      video.data.notes ?? '',
      file,
    );
    return { messageID, id };
  };

export const seedMessageFiles: Seed = (business) => {
  const finish = (isMass: boolean) => (upload: Upload) => {
    const { id: messageID } = postFile(
      { business, ...upload },
      placeOf(upload.data, isMass),
      upload.data.notes ?? '',
      toFile(business, upload),
    );
    return { messageID };
  };
  Object.assign(business.uploads, {
    messageAttachment: finish(false),
    massMessageAttachment: finish(true),
    // A video alone creates no message; the thumbnail handlers below do that once the preview
    // image exists.
    messageVideoAttachment: () => undefined,
    massMessageVideoAttachment: () => undefined,
    messageThumbnailAttachment: finishVideo(business, false),
    massMessageThumbnailAttachment: finishVideo(business, true),
  });
};

const takeRecording = ({ business }: Call, fileID: number): MessageFile => {
  const recording = business.files[fileID - 1];
  // The entry exists from the moment the upload URL is requested, so empty content means the bytes
  // are still missing.
  if (!recording?.content.length) throw new Refusal(406, 'The recording has not arrived', 406);
  const { duration } = recording.data;
  return { id: fileID, contentType: 'audio/mp4', fileName: 'voiceMessage', duration };
};

export const messageFilesApi: Api = {
  [filePaths.getVoiceMessageUploadUrl]: ({
    business,
    body,
  }: Call<{ threadID?: number; metaData: { duration?: number } }>) => {
    const { threadID = 0, metaData } = body;
    // push returns the new length, which is exactly the id: the fifth file gets id 5 and sits at
    // files[4].
    const id = business.files.push({
      type: 'audio/mp4',
      content: Buffer.alloc(0),
      modified: Date.now(),
      data: { attachTo: threadID, attachType: 'voiceMessage', duration: metaData.duration },
    });
    return { id, uploadUrl: `https://api.${build.apiEndpoint}.com/${appConstants.APIVersion}/storage?id=${id}` };
  },
  [filePaths.finishVoiceMessageUpload]: (call: Call<{ fileID: number; threadID: number }>) => {
    const { fileID, threadID } = call.body;
    // takeRecording runs before postFile, so a missing recording is refused before anything is
    // posted.
    const { id: messageID } = postFile(call, { threadID }, 'Audio Message', takeRecording(call, fileID));
    return { messageID };
  },
  [filePaths.finishVoiceMessageMassUpload]: (
    call: Call<{ fileID: number; primaryRecipientID: number; secondaryRecipientIDs: number[] }>,
  ) => {
    const { fileID, primaryRecipientID, secondaryRecipientIDs } = call.body;
    const recipients = [primaryRecipientID, ...secondaryRecipientIDs];
    // Single gives each recipient a separate thread, with the primary recipient's message posted
    // first.
    const place = { recipients, conversationType: MessageSendType.Single };
    postFile(call, place, 'Audio Message', takeRecording(call, fileID));
  },
};
