import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ERRORS, type ErrorType, getErrorType } from '@/core/requests/errorType';
import { type FetchStatus, Status } from '@/core/requests/fetchStatus';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { GreyRows } from '@/ui/loading/GreyRows';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import type { NullScreenType } from '@/ui/nullScreen/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** How the last request went, in any of the words that slices have for it. */
export type Outcome = FetchStatus | Status | ErrorType;

/** What there is to say when the last request failed. */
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

/** Another try is of no use, and what was loaded earlier must not be shown any longer. */
export const isFinal = (failure?: NullScreenType) =>
  failure === NullScreen.Type.DeletedEntry || failure === NullScreen.Type.NoPrivilege;

export type NoContentProps = {
  status: Outcome;
  /** Asks again. What is gone or not for this user isn't worth another try. */
  onRetry: () => void;
  /** What a request that went well and brought nothing means here. */
  empty?: ReactNode;
  /** In place of "Entry has been deleted". */
  gone?: ReactNode;
  /** `null` where the screen tells in another way that it is loading. */
  loader?: ReactNode;
  /** `small` is for what takes part of a screen only: a failure is told in a line. */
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
 * Stands where there is nothing to show, and says why: still loading, failed, gone, not for this user, or empty.
 * `Loadable` shows it in place of an item. In a list it is the empty component, so that the list can still be pulled:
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
    if (size === 'small') return <Line onRetry={retry} text={strings.nullScreen[failure].title} />;
    return <NullScreen onRetry={retry} size={size} type={failure} useDarkMode={useDarkMode} />;
  }
  return (typeof status === 'string' ? status : status.status) === Status.Success ? empty : loader;
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 12, rowGap: 4 },
  text: { color: colorTable.colors.gray3, fontSize: 15 },
});
