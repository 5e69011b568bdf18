import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Login } from '@/feature/signIn/enterprise/components/Login';
import { TabbedBar } from '@/feature/signIn/enterprise/components/TabbedBar';
import { LoginIntro } from '@/feature/signIn/login/components/LoginIntro';
import { LoginOverlay } from '@/feature/signIn/login/components/LoginOverlay';
import { Enterprise } from '@/feature/signIn/login/enterprise';

const { TYPE, choices } = Enterprise.Harbrook;
const { transparent, white } = colorTable.colors;
const CHARCOAL = '#333333';

/** The login screen in the club company's edition of the app. */
export const LoginEnterprise = () => (
  <LoginOverlay>
    <Content />
  </LoginOverlay>
);

function Content() {
  const { assets } = useTheme();
  const [selectedType, selectType] = useState<string>(TYPE.MEMBER);
  const title = (
    <View style={styles.title}>
      <View style={styles.plate}>
        <TabbedBar
          activeColor={CHARCOAL}
          activeTextColor={white}
          borderColor={CHARCOAL}
          borderRadius={6}
          controls={choices}
          height={32}
          inactiveColor={transparent}
          inactiveTextColor={CHARCOAL}
          maxWidth={152}
          onPress={selectType}
          preSelect={TYPE.MEMBER}
          width={300}
        />
      </View>
      <Image resizeMode="contain" source={assets.topBarLogoUrl} style={styles.logo} />
    </View>
  );
  return (
    <LoginIntro>
      <Login accountType={selectedType} title={title} />
    </LoginIntro>
  );
}

const styles = StyleSheet.create({
  title: { alignItems: 'center', gap: 24 },
  /** The white background keeps the tabs readable on a dark image. */
  plate: { borderRadius: 6, overflow: 'hidden', backgroundColor: white },
  logo: { width: 300, height: 78 },
});
