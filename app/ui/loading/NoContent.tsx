import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ERRORS, type ErrorType, getErrorType } from '@/core/requests/errorType';
import { type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { GreyRows } from '@/ui/loading/GreyRows';
import { getLikelyReason, NullScreen } from '@/ui/nullScreen/NullScreen';
import type { NullScreenType } from '@/ui/nullScreen/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The result of the last request. The parts of the store use different types for it, and all of them are accepted here. */
export type Outcome = FetchStatus | Status | ErrorType;

/** Returns the message to show if the last request failed. */
export const failureOf = (outcome: Outcome) => {
  const { status, errorCode } = typeof outcome === 'string' ? { status: outcome } : outcome;
  switch (status === Status.Error ? getErrorType({ code: errorCode }) : status) {
    case ERRORS.ENTRY_DELETED:
      return NullScreen.Type.DeletedEntry;
    case ERRORS.NO_PRIVILEGE:
      return NullScreen.Type.NoPrivilege;
    case ERRORS.CONNECTION_ERROR:
      return errorCode === undefined ? NullScreen.Type.Connection : NullScreen.Type.SomethingWentWrong;
  }
};

/**
 * True if the data was deleted or the user has no access to it. Then another request is useless, and data from earlier requests
 * must not be shown any longer.
 */
export const isFinal = (failure?: NullScreenType) =>
  failure === NullScreen.Type.DeletedEntry || failure === NullScreen.Type.NoPrivilege;

export type NoContentProps = {
  status: Outcome;
  /** Repeats the request. There is no button for this if the data was deleted or the user has no access. */
  onRetry: () => void;
  /** Shown if the request succeeded but returned no data. */
  empty?: ReactNode;
  /** Shown if the data was deleted. The default is the message "Entry has been deleted". */
  gone?: ReactNode;
  /** Shown while the data is loading. Pass `null` if the screen has another loading indicator. */
  loader?: ReactNode;
  /** `small` is for a part of a screen: an error is shown in a single line. */
  size?: (typeof NullScreen.Size)[keyof typeof NullScreen.Size] | 'small';
  /** For dark backgrounds. */
  useDarkMode?: boolean;
};

const Line = ({ text, onRetry }: { text: string; onRetry?: () => void }) => (
  <View style={styles.line}>
    <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
    {onRetry && <LinkButton onPress={onRetry} text={strings.dialogs.tryAgain} />}
  </View>
);

/**
 * Shown if there is no data, with the reason: still loading, an error, deleted, no access, or empty. `Loadable` uses it for a
 * single item. A list uses it as its empty component, so that the user can still pull to refresh:
 *
 *     <FlatList
 *       contentContainerStyle={{ flexGrow: 1 }}
 *       ListEmptyComponent={
 *         <NoContent empty={<NullScreen type="habit" />} onRetry={load} status={fetchStatus} />
 *       }
 */
export const NoContent = ({
  status,
  onRetry,
  empty = <NullScreen type={NullScreen.Type.blank} />,
  gone,
  loader = <GreyRows />,
  size,
  useDarkMode,
}: NoContentProps) => {
  const failure = failureOf(status);
  if (failure === NullScreen.Type.DeletedEntry && gone) return gone;
  if (failure) {
    const retry = isFinal(failure) ? undefined : onRetry;
    if (size === 'small') return <Line onRetry={retry} text={strings.nullScreen[getLikelyReason(failure)].title} />;
    return <NullScreen onRetry={retry} size={size} type={failure} useDarkMode={useDarkMode} />;
  }
  return (typeof status === 'string' ? status : status.status) === Status.Success ? empty : loader;
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 4 },
  text: { color: colorTable.colors.gray3, fontSize: 15 },
});
