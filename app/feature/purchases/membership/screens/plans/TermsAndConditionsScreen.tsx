import { StyleSheet } from 'react-native';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { reach } from '@/core/server/reach';
import { WebView } from '@/platform/webView/WebView';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { Foot } from '@/ui/screen/Foot';
import { WebPage } from '@/ui/screen/WebPage';

/** Shows a legal text. */
export const TermsAndConditionsScreen = ({ route }: ScreenProps<'TermsAndConditionsScreen'>) => {
  const { htmlContent, uri } = route.params;
  return (
    <Foot style={styles.screen}>
      <Header {...buildHeaderProps({ headerLeft: <BackButton /> })} />
      {uri ? <WebPage uri={reach(uri)} /> : <WebView html={htmlContent} />}
    </Foot>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.settingsBackground } });
