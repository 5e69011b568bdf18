import { getGroupSettings, groupSettingsDocument, updateGroupSettings } from '@/common/group/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { userProfileAssign, userProfilesUpdate } from '@/common/user/actions';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import * as profile from '@/feature/people/trainerVideos/actions/profileVideo';
import * as welcome from '@/feature/people/trainerVideos/actions/welcomeVideo';

const ownId = (state: RootState) => User.id(state, true);

/** The video that welcomes the business's clients. All trainers of the business share it. */
export const welcomeVideo = {
  type: strings.welcomeVideo.videoType,
  limits: strings.welcomeVideo.limits,
  screen: RouteNames.WelcomeVideoUpload,
  getOwner: User.groupID,
  getVideo: (state: RootState) => User.groupSettings(state, true)?.welcomeVideo,
  getProgress: (state: RootState) => state.welcomeVideo,
  load: () => getGroupSettings(),
  loaded: updateGroupSettings,
  /**
   * Removes the video from the stored settings. Sets it to `null` instead of leaving it out, because new settings are
   * merged into the stored ones, and the old video would stay.
   */
  forget: (state: RootState) => groupSettingsDocument(ownId(state), { welcomeVideo: null }),
  open: welcome.openWelcomeVideo,
  recorded: welcome.welcomeVideoRecorded,
  upload: welcome.uploadWelcomeVideo,
  remove: welcome.removeWelcomeVideo,
  update: welcome.updateWelcomeVideo,
  toggleProcessing: welcome.toggleWelcomeVideoProcessing,
  showActivityIndicator: welcome.showActivityIndicator,
};

/** The video on the current trainer's profile. */
export const profileVideo = {
  type: strings.profileVideo.videoType,
  limits: strings.profileVideo.limits,
  screen: RouteNames.ProfileVideoUpload,
  getOwner: ownId,
  getVideo: (state: RootState) => User.profile(state, ownId(state)).coverVideo,
  getProgress: (state: RootState) => state.profileVideo,
  load: (state: RootState) => getUserProfiles([ownId(state)]),
  loaded: userProfilesUpdate,
  forget: (state: RootState) => userProfileAssign(ownId(state), { coverVideo: null }),
  open: profile.openProfileVideo,
  recorded: profile.profileVideoRecorded,
  upload: profile.uploadProfileVideo,
  remove: profile.removeProfileVideo,
  update: profile.updateProfileVideo,
  toggleProcessing: profile.toggleProfileVideoProcessing,
  showActivityIndicator: profile.showActivityIndicator,
};

/** One of a trainer's two videos. Both are uploaded in the same way. */
export type TrainerVideo = typeof welcomeVideo | typeof profileVideo;
