/*
 * Shows the terms held in the store as a single web page below the guest header. It has no route
 * params and requests nothing itself.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { GuestHeader } from '@/feature/signIn/prospectSignUp/components/GuestHeader';
import { prospectSignUpSelectors } from '@/feature/signIn/prospectSignUp/selectors';
import { WebView } from '@/platform/webView/WebView';
import { Foot } from '@/ui/screen/Foot';

/** The terms of the club that a guest has selected. */
export function AgreementsScreen() {
  // While this is `null`, only the header is visible. The parts are joined without a separator, so
  // `<p>A</p>` and `<p>B</p>` become `<p>A</p><p>B</p>`.
  const terms = useAppSelector(prospectSignUpSelectors.getProspectClubTerms);
  return (
    <Foot style={styles.screen}>
      <GuestHeader />
      {terms && <WebView html={terms.map(({ Term }) => Term).join('')} />}
    </Foot>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: colorTable.colors.white } });
