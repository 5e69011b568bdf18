import { StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import { Cp } from '@/ui/text/Typography';

/** The caption above a field of the redesigned form. */
export const FieldCaption = ({ children }: { children?: string }) => <Cp style={styles.caption}>{children}</Cp>;

const styles = StyleSheet.create({ caption: { color: colors.neutral[400] } });
