import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

const LIMIT = 80;

type Props = { title?: string; zone?: string };

/** The target of the activity, such as its duration. A long text is shortened until the user expands it. */
export const TargetText = ({ title = '', zone }: Props) => {
  const { p } = useTypographyVariants();
  const [isExpanded, setExpanded] = useState(false);
  const isCut = title.length > LIMIT && !isExpanded;
  return (
    <View style={styles.target}>
      {!!title && (
        <AnimatedLabel style={styles.text} variant={p}>
          {isCut ? `${title.slice(0, LIMIT)}... ` : title}
        </AnimatedLabel>
      )}
      {isCut && <LinkText onPress={() => setExpanded(true)} text={strings.workoutControls.seeMore} />}
      {!!zone && (
        <AnimatedLabel style={styles.text} variant={p}>
          {zone}
        </AnimatedLabel>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  target: { alignItems: 'center', gap: 4 },
  text: { fontSize: 16, textAlign: 'center', color: colorTable.colors.gray3 },
});
