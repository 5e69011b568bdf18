/*
 * Shows a recipe's video once it is ready and has an address, and a substitute until then. A ready
 * video plays either in a loop or, without `autoplay`, in an inline player behind a preview
 * picture. Both use the thumbnail as their poster.
 */
import { StyleSheet } from 'react-native';
import type { MealMedia } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import { getUriByDeviceDimension } from '@/common/video/getUriByDeviceDimension';
import { VIDEO_STATUSES } from '@/common/video/types';
import { useAppSelector } from '@/core/store/select';
import { EVENT_ACTION } from '@/core/usage/types';
import { MealPlanLoopVideo } from '@/feature/nutrition/mealPlanner/components/MealPlanLoopVideo';
import { MealImagePlaceholder } from '@/feature/nutrition/mealPlanner/components/recipe/MealImagePlaceholder';
import { ImagePlaceHolder } from '@/ui/video/ImagePlaceHolder';
import { ProcessingVideo } from '@/ui/video/status/ProcessingVideo';
import { VideoInline } from '@/ui/video/VideoInline';

type Props = {
  media: MealMedia;
  /** Plays automatically without sound. */
  autoplay?: boolean;
  paused?: boolean;
};

const { QUEUED, UPLOADING, PROCESSING, READY } = VIDEO_STATUSES;
/**
 * The wider element type lets `includes` take a status that is missing.
 */
const onItsWay: (string | undefined)[] = [QUEUED, UPLOADING, PROCESSING];

/**
 * Returns a plain address as it is. For an object, each quality stands in for the other: with only
 * `sd`, both values are the `sd` address, and the device's size then makes no difference. With
 * neither, the result is empty and no player is drawn.
 */
const getAddress = ({ videoUrl }: MealMedia) => {
  if (typeof videoUrl !== 'object') return videoUrl;
  const { hd = videoUrl.sd, sd = hd } = videoUrl;
  return hd && sd && getUriByDeviceDimension({ hd, sd });
};

export const RecipeVideo = ({ media, autoplay = false, paused }: Props) => {
  const isTrainer = useAppSelector(User.isTrainer);
  const uri = getAddress(media);
  const poster = { uri: media.thumbnailUrl?.hd ?? media.thumbnailUrl?.sd };
  if (media.status === READY && uri) {
    if (autoplay)
      return <MealPlanLoopVideo paused={paused} source={poster} style={StyleSheet.absoluteFill} uri={uri} />;
    return (
      <VideoInline
        eventFrom={EVENT_ACTION.MEAL_PLAN_PLAY_VIDEO}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
        uri={uri}
        videoPreview={<ImagePlaceHolder source={poster} />}
        videoType={media.type}
      />
    );
  }
  // Only a trainer is told that a video is still on its way. A client sees the placeholder, which
  // also covers other statuses and a ready video without an address.
  return onItsWay.includes(media.status) && isTrainer ? <ProcessingVideo /> : <MealImagePlaceholder filled />;
};
