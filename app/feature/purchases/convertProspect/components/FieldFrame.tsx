/*
 * Stacks a title, the input passed as `children` and an error line, so that text inputs, dates and
 * dropdowns share one layout. It holds no state and checks nothing: the caller decides whether the
 * answer is required and which error to show.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import { AlertLabel } from '@/ui/text/AlertLabel';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { title?: string; isRequired: boolean; error?: string; children: ReactNode };

/** A question's title and error message around its input. */
export const FieldFrame = ({ title, isRequired, error, children }: Props) => {
  const linkColor = getButtonLinkTextColor(useTheme());
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.field}>
      <AnimatedLabel style={[styles.title, allowTotalRedesign && { color: linkColor }]}>
        {title}
        {isRequired && <AnimatedLabel style={styles.error}>{strings.membership.cancel.required}</AnimatedLabel>}
      </AnimatedLabel>
      {children}
      <AlertLabel style={styles.error}>{error}</AlertLabel>
    </View>
  );
};

const { gray3, inputError } = colorTable.colors;

/**
 * `error` also styles the required marker. Its own colour keeps the marker in the error colour
 * when the redesign gives the title around it the link colour.
 */
const styles = StyleSheet.create({
  field: { gap: 6 },
  title: { fontSize: 13, lineHeight: 18, color: gray3 },
  error: { fontSize: 13, lineHeight: 18, color: inputError },
});
