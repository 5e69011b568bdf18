export type ThumbnailQuality = 'sd' | 'hd';
type ThumbnailUrls = Partial<Record<ThumbnailQuality, string>>;

/** What the still picture of a video is found by. Videos of exercises exist with a woman and with a man. */
export type ThumbnailMedia = {
  /** Nothing is shown before it is "ready". */
  status?: string;
  /** Of a video workout. */
  thumbnailUrl?: ThumbnailUrls;
  female?: { thumbnailUrls?: ThumbnailUrls };
  default?: { thumbnailUrls?: ThumbnailUrls };
};

/** What of a player has changed, as far as its caller may care. */
export type VideoState = {
  paused: boolean;
  /** The video is at its start or its end. */
  ended: boolean;
  error: boolean;
  fullScreen: boolean;
  /** Seconds. */
  currentTime: number;
};
