/*
 * Lays out one activity as a row: the profile image, the sentence with its extras below, and a
 * like button if the row has an item for it. The row arrives fully prepared, so its parts are only
 * passed down here. A tap on a link comes back from the message to open, which dispatches the
 * action for that link together with the row's user.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useStartPerformanceMetric } from '@/core/performanceMetrics/hooks';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { ActivityExtras } from '@/feature/community/timeline/components/ActivityExtras';
import { ActivityMessage } from '@/feature/community/timeline/components/ActivityMessage';
import { QuickLikeButton } from '@/feature/community/timeline/components/QuickLikeButton';
import { type Link, nameOf } from '@/feature/community/timeline/links';
import { openLink } from '@/feature/community/timeline/openLink';
import type { ActivityRow } from '@/feature/community/timeline/rows';
import { ProfileImageWithStatusIcon } from '@/ui/images/profile/ProfileImageWithStatusIcon';
import { ListItem } from '@/ui/list/ListItem';

/** A row that says who did what and when. */
export const ActivityListItem = memo(({ row }: { row: ActivityRow }) => {
  // memo skips a render while the parent passes the same row object, so a changed activity must
  // arrive as a new object.
  const { user, icon, message, extras, quickLike } = row;
  const dispatch = useDispatch();
  const startMetric = useStartPerformanceMetric();
  const open = (link: Link) => {
    if (link.type === 'nutrition') {
      // Starts before the dispatch, so that the work caused by the dispatch falls within the
      // metric.
      startMetric({ source: PERFORMANCE_METRIC_SOURCES.trainerTimeline.nutritionLinkPress });
    }
    dispatch(openLink(link, user));
  };
  return (
    <ListItem size={ListItem.Size.Dynamic}>
      <View style={styles.row}>
        <ProfileImageWithStatusIcon profileIconUrl={user.profileIconUrl} statusIcon={icon} />
        <View style={styles.text}>
          <ActivityMessage message={message} onPress={open} />
          <ActivityExtras extras={extras} userID={user.id} />
        </View>
        {quickLike && <QuickLikeButton item={quickLike} name={nameOf(user)} />}
      </View>
    </ListItem>
  );
});

/**
 * The text takes the width that the image and the button leave, so a long sentence wraps instead
 * of pushing the button out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingVertical: 12 },
  text: { flex: 1 },
});
