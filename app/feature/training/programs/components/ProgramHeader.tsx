import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { UserProgram } from '@/common/programs/types';
import { colorTable } from '@/common/theme/colorTable';
import { LinkIcon } from '@/feature/training/programs/components/LinkIcon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

type Props = {
  program: UserProgram;
  /** The kind of program, shown above its name. */
  caption: string;
  title: string;
  isTrainer: boolean;
  /** Shown at the right end. */
  children?: ReactNode;
};

/** The header of a program's section on the plan tab. */
export const ProgramHeader = ({ program, caption, title, isTrainer, children }: Props) => {
  const { h4, scp } = useTypographyVariants();
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <AnimatedLabel style={styles.caption} variant={scp}>
          {caption}
        </AnimatedLabel>
        {children}
      </View>
      <View style={styles.name}>
        <AnimatedLabel accessibilityRole="header" style={styles.title} variant={h4}>
          {title}
        </AnimatedLabel>
        {isTrainer && !!program.userProgramID && <LinkIcon />}
      </View>
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  header: { paddingTop: 16, paddingHorizontal: 16, paddingBottom: 4 },
  row: { minHeight: 30, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  caption: { color: gray3, fontSize: 13, fontWeight: '500' },
  name: { flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, color: dark, fontSize: 20, fontWeight: 'bold' },
});
