import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { fmsImages } from '@/feature/progress/fms/images';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  notes?: string;
  /** Opens the comment's form. Missing where comments can't be edited. */
  onPress?: () => void;
};

/** The comment on a test, or a button to add one. */
export const Comment = ({ notes, onPress }: Props) => {
  if (!notes && !onPress) return null;
  return (
    <Touchable
      accessibilityRole={onPress ? 'button' : 'text'}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.comment, !notes && styles.empty]}
    >
      <Image source={fmsImages.comment} style={styles.icon} />
      <AnimatedLabel style={styles.text}>{notes || strings.fms.addComment}</AnimatedLabel>
    </Touchable>
  );
};

const { gray3, listSeparatorColor } = colorTable.colors;

const styles = StyleSheet.create({
  comment: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 6, minHeight: 32, marginTop: 8 },
  empty: { paddingHorizontal: 12, borderWidth: 1, borderRadius: 16, borderColor: listSeparatorColor },
  icon: { width: 12, height: 12, tintColor: gray3 },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 18, color: gray3 },
});
