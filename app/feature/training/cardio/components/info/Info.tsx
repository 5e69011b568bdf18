import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { CardioIcon, CompletedIcon } from '@/feature/training/cardio/components/info/CardioIcon';
import { Clock } from '@/feature/training/cardio/components/info/Clock';
import { TargetText } from '@/feature/training/cardio/components/info/TargetText';
import { LinkButton } from '@/ui/buttons/LinkButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

type Props = {
  /** The activity's name. If it is missing, the icon is hidden too. */
  title?: string;
  exerciseImage?: number;
  isCompleted?: boolean;
  /** True to show the time of the stopwatch around the icon. */
  timerMode?: boolean;
  targetDetail?: { title?: string; zone?: string };
  /** Opens the dialog to set or change the target. */
  openTargetDetailOverlay?: () => void;
  children?: ReactNode;
};

/** The activity's name, icon and target, at the top of each of its screens. */
export const Info = ({
  title,
  exerciseImage,
  isCompleted = false,
  timerMode = false,
  targetDetail,
  openTargetDetailOverlay,
  children,
}: Props) => {
  const { h2, p } = useTypographyVariants();
  const hasTarget = Boolean(targetDetail?.title || targetDetail?.zone);
  return (
    <View style={styles.info}>
      {!!title && (
        <>
          {isCompleted ? <CompletedIcon exerciseImage={exerciseImage} /> : <CardioIcon exerciseImage={exerciseImage} />}
          <AnimatedLabel accessibilityRole="header" style={styles.title} variant={h2}>
            {title}
          </AnimatedLabel>
          {isCompleted && (
            <AnimatedLabel style={styles.status} variant={p}>
              {strings.cardio.completed}
            </AnimatedLabel>
          )}
          {timerMode && <Clock />}
          {hasTarget && <TargetText {...targetDetail} />}
          {openTargetDetailOverlay && (
            <LinkButton
              onPress={openTargetDetailOverlay}
              text={hasTarget ? strings.moreMenu.changeTarget : strings.cardio.setTarget}
              textStyle={styles.link}
            />
          )}
        </>
      )}
      {children}
    </View>
  );
};

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  info: { alignItems: 'center', gap: 12, paddingHorizontal: 24 },
  title: { fontSize: 26, fontWeight: '700', textAlign: 'center', color: dark },
  status: { fontSize: 16, color: gray3 },
  link: { fontSize: 16, fontWeight: '400' },
});
