import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import type { Generation } from '@/feature/schedule/classes/generations';
import { Cp } from '@/ui/text/Typography';

const MANY = 500;

/** A hint above a very long list. It suggests using more filters. */
export const TooManyResults = ({ generation }: { generation: Generation }) =>
  useAppSelector(generation.select.total) > MANY && (
    <Cp style={styles.text}>{strings.findAClassTexts.filter.tooManyResults}</Cp>
  );

const styles = StyleSheet.create({
  text: { paddingHorizontal: 16, paddingVertical: 12, color: colorTable.colors.grayText },
});
