import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import type { ScreenProps } from '@/common/navigation/types';
import { colors } from '@/common/theme/colors';
import { reach } from '@/core/server/reach';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { WebPage } from '@/ui/screen/WebPage';

/** The web page that a banner opens. */
export const InAppBannerWebView = ({ route }: ScreenProps<'InAppBannerWebView'>) => (
  <>
    <Header {...buildHeaderProps({ headerLeft: <BackButton /> })} />
    <SafeAreaView edges={['bottom']} style={styles.page}>
      <Card>
        <WebPage uri={reach(route.params.uri)} />
      </Card>
    </SafeAreaView>
  </>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
