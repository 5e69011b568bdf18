import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import { TEST_ID } from '@/ui/kit/testID/testID';
import Label from '@/ui/text/AnimatedLabel';
import { HyperLinkView } from '@/ui/text/HyperLinkView';

const { seeLess, seeMore } = strings.workoutControls;
/** Longer texts are collapsed. In characters. */
const SHORT = 200;

/** The instructions of an exercise or a workout. Links can be pressed, and a long text can be expanded. */
export const Instructions = ({
  instructions = '',
  hideTitle = false,
}: {
  instructions?: string;
  hideTitle?: boolean;
}) => {
  const [isOpen, setOpen] = useState(false);
  const { allowTotalRedesign } = useFeatureFlags();
  if (!instructions) return null;
  const isLong = instructions.length > SHORT;
  return (
    <View style={styles.section}>
      {!hideTitle && (
        <Label style={styles.title} variant={allowTotalRedesign ? 'h6' : undefined}>
          {strings.workoutBuilder.instructions}
        </Label>
      )}
      <HyperLinkView linkDefault linkStyle={styles.link}>
        <Label style={styles.text} testID={TEST_ID.WORKOUT_PREVIEW.INSTRUCTIONS}>
          {isLong && !isOpen ? `${instructions.slice(0, SHORT)}...` : instructions}
        </Label>
      </HyperLinkView>
      {isLong && <LinkText onPress={() => setOpen(!isOpen)} text={isOpen ? seeLess : seeMore} />}
    </View>
  );
};

const { labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  section: { alignItems: 'flex-start', gap: 4, paddingVertical: 12, paddingHorizontal: 16 },
  title: { fontSize: 16, fontWeight: '500', color: labelTextColor },
  text: { fontSize: 15, lineHeight: 22, color: labelTextColor },
  link: { textDecorationLine: 'underline' },
});
