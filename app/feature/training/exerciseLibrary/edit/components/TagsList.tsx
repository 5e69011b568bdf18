import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { TagItem } from '@/feature/training/exerciseLibrary/edit/components/types';
import { exerciseOptionsImages } from '@/feature/training/exerciseLibrary/edit/images';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const none: TagItem[] = [];

/** The tags of an exercise in the classic look. */
export const TagsList = ({ data = none }: { data?: readonly TagItem[] }) => (
  <View style={styles.tags}>
    {data
      .filter(({ name }) => name)
      .map(({ name, label }) => (
        <View key={name} style={styles.tag}>
          <Image source={exerciseOptionsImages.tag} style={styles.icon} />
          <AnimatedLabel
            numberOfLines={1}
            style={styles.text}
            testID={getTestID(TEST_ID.MANAGE_EXERCISE.TAG_LABEL, name)}
          >
            {label ?? name}
          </AnimatedLabel>
        </View>
      ))}
  </View>
);

const { dark, lightGrayBorder1, orange } = colorTable.colors;

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    height: 30,
    marginTop: 4,
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 15,
    borderWidth: 1,
    borderColor: lightGrayBorder1,
  },
  icon: { width: 12, height: 12, tintColor: orange },
  text: { flexShrink: 1, color: dark, fontSize: 14 },
});
