/*
 * Puts a header with a back button above the light or the classic list. The choice follows the
 * group's setting on every render, so a change of the setting unmounts one list and mounts the
 * other.
 */
import { StyleSheet, View } from 'react-native';
import * as Group from '@/common/group/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { LiteAppMore } from '@/feature/home/more/screens/LiteAppMore';
import { MoreClient } from '@/feature/home/more/screens/MoreClient';
import { BackButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';

/** The More tab as a separate screen, for links from other screens. */
export const MoreScreen = () => (
  <View style={styles.screen}>
    <Header headerLeft={<BackButton />} headerTitle={strings.mainScreen.more} />
    {useAppSelector(Group.isLiteApp) ? <LiteAppMore /> : <MoreClient />}
  </View>
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
