import { Fragment } from 'react';
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import type { SubtitleSegment } from '@/feature/schedule/calendar/rows/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string | SubtitleSegment[] };

/** The plan or the results of an item, in at most two lines. */
export const CalendarItemSubtitle = ({ text }: Props) => (
  <AnimatedLabel numberOfLines={2} style={styles.text}>
    {[text].flat().map((segment, index) =>
      typeof segment === 'string' ? (
        segment
      ) : (
        // biome-ignore lint/suspicious/noArrayIndexKey: the segments have no ids, and their order doesn't change.
        <Fragment key={index}>
          {' '}
          <Image
            source={(segment.imageProps.defaultSource ?? segment.imageProps.source) as ImageSourcePropType}
            style={styles.icon}
          />{' '}
          {segment.text}{' '}
        </Fragment>
      ),
    )}
  </AnimatedLabel>
);

const styles = StyleSheet.create({
  text: { fontSize: 15, lineHeight: 19, color: colors.neutral[400] },
  icon: { width: 14, height: 14, resizeMode: 'contain' },
});
