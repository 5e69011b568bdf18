import { StyleSheet } from 'react-native';
import * as Group from '@/common/group/selectors';
import { colorTable } from '@/common/theme/colorTable';
import { appVersion } from '@/core/server/appVersion';
import { useAppSelector } from '@/core/store/select';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows "Quillmoor v.6.4.1". For the clubs of the parent company the app has another name. */
export const AppVersion = () => (
  <AnimatedLabel style={styles.version}>
    {`${useAppSelector(Group.isClub) ? 'Tessory' : 'Quillmoor'} v.${appVersion}`}
  </AnimatedLabel>
);

const styles = StyleSheet.create({
  version: { fontSize: 12, lineHeight: 16, textAlign: 'center', color: colorTable.colors.gray3 },
});
