export type ThumbnailQuality = 'sd' | 'hd';
type ThumbnailUrls = Partial<Record<ThumbnailQuality, string>>;

/** The data for the poster of a video. Videos of exercises exist with a woman and with a man. */
export type ThumbnailMedia = {
  /** Nothing is shown until this is "ready". */
  status?: string;
  /** The images of a video workout. */
  thumbnailUrl?: ThumbnailUrls;
  female?: { thumbnailUrls?: ThumbnailUrls };
  default?: { thumbnailUrls?: ThumbnailUrls };
};

/** The state of a player, as `onChangeState` reports it. */
export type VideoState = {
  paused: boolean;
  /** True at the start and at the end of the video. */
  ended: boolean;
  error: boolean;
  fullScreen: boolean;
  /** In seconds. */
  currentTime: number;
};
