/*
 * Registers what happens when a welcome or profile video is uploaded or removed. `receive` builds
 * both upload handlers: each stores a video in the `processing` state, then replaces it with a
 * playable one and notifies the account. The removals use the same `place` functions with `null`.
 * The maps `uploads` and `removals` must exist already.
 */
import type { OwnVideo } from '@/common/video/types';
import { strings } from '@/core/strings/strings';
import type { Seed } from '../business';
import { fileAddress, mediaAddress, type Upload } from './files';

/** Stores an uploaded video at once. It can be played after the processing time. */
export const seedTrainerVideos: Seed = (business) => {
  const receive =
    (action: string, place: (upload: Upload, video: OwnVideo | null) => void) =>
    (upload: Upload): undefined => {
      const { id, account, push } = upload;
      place(upload, { id, status: 'processing' });
      const publish = () => {
        // File ids start at 1, hence the offset. If the file is gone by now, the delayed step must
        // not bring the video back.
        if (!business.files[id - 1]) return;
        const [video, picture] = [fileAddress(id), mediaAddress('uploadedVideo.png')];
        place(upload, {
          id,
          status: 'ready',
          storageType: 'awss3',
          videoUrl: { sd: video, hd: video },
          thumbnailUrls: { sd: picture, hd: picture },
        });
        // Comes after `place`, so that whoever reloads on this message finds the finished video.
        push([account.id], { action: { action } });
      };
      // `unref` keeps a waiting timer from holding the Node process open.
      setTimeout(publish, business.videoProcessing).unref();
    };
  const placeWelcome = ({ data }: Pick<Upload, 'data'>, video: OwnVideo | null) => {
    business.groups[Number(data.attachTo)].welcomeVideo = video;
  };
  const placeProfile = ({ data }: Pick<Upload, 'data'>, video: OwnVideo | null) => {
    business.profiles[Number(data.attachTo)].coverVideo = video;
  };
  const [welcome, profile] = [strings.welcomeVideo.videoType, strings.profileVideo.videoType];
  business.uploads[welcome] = receive('refreshVideo.welcomeVideo', placeWelcome);
  business.uploads[profile] = receive('refreshVideo.profileVideo', placeProfile);
  business.removals[welcome] = (data) => placeWelcome({ data }, null);
  business.removals[profile] = (data) => placeProfile({ data }, null);

  // Only businesses that have ordered their own edition of the app have a welcome video.
  const studio = business.groups[10];
  studio.addons = { ...studio.addons, whiteLabel: { status: 'submitted', name: 'Northside Studio' } };
};
