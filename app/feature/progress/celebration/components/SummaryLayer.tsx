/*
 * Covers the screen with a summary and connects it to its surroundings: the status bar, the back
 * button and usage tracking. It picks the view for the summary type and hands it the summary's
 * fields together with `close` and `onShare`.
 */
import { StatusBar, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { Completed } from '@/feature/progress/celebration/components/Completed';
import { Congratulations } from '@/feature/progress/celebration/components/Congratulations';
import { SUMMARY_TYPE, SUMMARY_TYPES, type SummaryProps } from '@/feature/progress/celebration/types';
import { getReadable } from '@/ui/navbar/themeColorGetters';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { Cover } from '@/ui/screen/Cover';

type Props = { summary: SummaryProps; close: () => void };

/** A summary that covers the whole screen. */
export const SummaryLayer = ({ summary, close }: Props) => {
  const dispatch = useDispatch();
  const { backgroundColor } = useTheme().summary;
  const onBack = () => {
    close();
    // Marks the press as handled, so that it closes the summary without also navigating back.
    return true;
  };
  // `Celebration` calls this once the picture has been taken, so a failed capture isn't counted.
  const onShare = () => dispatch(qlUsageThrowEvent(EVENT_ACTION.SUMMARY_SHARE, { type: SUMMARY_TYPE[summary.mode] }));
  // A summary without a type also goes to `Congratulations`, which then draws no badge.
  const View = summary.summaryType === SUMMARY_TYPES.CompletedWorkout ? Completed : Congratulations;
  const isBarLight = getReadable(backgroundColor, white, black) === white;
  return (
    <Cover isOpaque style={[StyleSheet.absoluteFill, styles.layer]}>
      <StatusBar animated backgroundColor={backgroundColor} barStyle={isBarLight ? 'light-content' : 'dark-content'} />
      <BackHardwareHandler onBack={onBack} />
      <View {...summary} close={close} onShare={onShare} />
    </Cover>
  );
};

const { black, white } = colorTable.colors;

const styles = StyleSheet.create({ layer: { backgroundColor: white } });
