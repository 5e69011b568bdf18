import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { strings } from '@/core/strings/strings';
import { OptionRow } from '@/feature/training/exerciseLibrary/edit/components/OptionRow';
import { TagsList } from '@/feature/training/exerciseLibrary/edit/components/TagsList';
import type { OptionProps, TagItem } from '@/feature/training/exerciseLibrary/edit/components/types';
import { LinkButton } from '@/ui/buttons/reimagine/filled/LinkButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { Scp } from '@/ui/text/Typography';

type Props = Omit<OptionProps, 'value'> & { value: readonly TagItem[] };

const { edit, options } = strings.manageExercise;
const { TAG_LABEL, TAGS_EDIT_BUTTON } = TEST_ID.MANAGE_EXERCISE;

export const ExerciseOptionsTags = ({ value, onPress, editable }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { label: caption } = options.tags;
  if (!allowTotalRedesign) {
    return (
      <OptionRow caption={caption} onEdit={editable ? onPress : undefined} testID={TAGS_EDIT_BUTTON}>
        <TagsList data={value} />
      </OptionRow>
    );
  }
  if (!value.length) return null;
  return (
    <View style={styles.section}>
      <View style={styles.caption}>
        <Scp>{caption}</Scp>
        {editable && (
          <LinkButton
            accessibilityLabel={`${edit} ${caption}`}
            onPress={onPress}
            testID={TAGS_EDIT_BUTTON}
            variant="sp"
          >
            {edit}
          </LinkButton>
        )}
      </View>
      <View style={styles.tags}>
        {value.map(({ name, label = name }) => (
          <View key={`${name}${label}`} style={styles.tag}>
            <Scp numberOfLines={1} testID={getTestID(TAG_LABEL, name)}>
              {label}
            </Scp>
          </View>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  section: { paddingHorizontal: 16, paddingTop: 24 },
  caption: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 32 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  tag: {
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 16,
    backgroundColor: colors.gray[400],
  },
});
