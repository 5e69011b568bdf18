import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { Arrow } from '@/ui/list/reimagine/Arrow';
import { trainingPlanImages } from '@/ui/list/reimagine/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { sectionHeading } from '@/ui/text/sectionHeading';
import { withoutCapitals } from '@/ui/text/withoutCapitals';

const IDS = TEST_ID.ACTION_SECTION_TITLE;

type Props = {
  title?: string | number;
  /** Lets the user collapse the section with a press on its title. */
  collapseAction?: { collapse: boolean; onPress: () => void } | null;
  /** A link at the right. */
  action?: { text: string; onPress: () => void } | null;
  style?: StyleProp<ViewStyle>;
};

/** The title of a section. The user can collapse the section, or open it on its own screen. */
export const ActionSectionTitle = ({ title = '', collapseAction, action, style }: Props) => {
  const name = String(title);
  const label = (
    <AnimatedLabel {...(!collapseAction && sectionHeading)} style={styles.title} testID={getTestID(IDS.TITLE, name)}>
      {withoutCapitals(title)}
    </AnimatedLabel>
  );
  return (
    <View style={[styles.row, style]}>
      {collapseAction ? (
        <Pressable
          accessibilityRole="button"
          aria-expanded={!collapseAction.collapse}
          onPress={collapseAction.onPress}
          style={styles.fold}
          testID={getTestID(IDS.COLLAPSE, name)}
        >
          {label}
          <Arrow collapse={collapseAction.collapse} />
        </Pressable>
      ) : (
        label
      )}
      {action && (
        <LinkButton
          icon={trainingPlanImages.showAll}
          iconStyle={styles.icon}
          onPress={action.onPress}
          // `LinkButton` adds its text to this id.
          testID={getTestID(IDS.ACTION, name)}
          text={action.text}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 16,
    paddingHorizontal: 16,
  },
  fold: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, fontSize: 17, lineHeight: 22, fontWeight: 'bold', color: colorTable.colors.black },
  icon: { width: 16, height: 16, marginRight: 8 },
});
