import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ERRORS, type ErrorType } from '@/core/requests/errorType';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

type Props = { title: string; error?: ErrorType; onRetry: () => void; onClose: () => void };

/** Says why there is no entry to show. */
export const UnavailableEntry = ({ title, error, onRetry, onClose }: Props) => (
  <View style={styles.screen}>
    <Header {...buildHeaderProps({ headerTitle: title, headerLeft: <CloseButton onPress={onClose} /> })} />
    {error === ERRORS.CONNECTION_ERROR ? (
      <NullScreen onRetry={onRetry} type={NullScreen.Type.Connection} />
    ) : (
      <NullScreen type={NullScreen.Type.DeletedEntry} />
    )}
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
