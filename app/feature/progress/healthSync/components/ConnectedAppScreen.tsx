import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { ConnectBlock, type ConnectBlockProps } from '@/feature/progress/healthSync/components/ConnectBlock';
import { Card } from '@/ui/form/Card';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** Shown in the header, only in the redesigned look. */
  title: string;
  name: string;
  text: string;
  icon: ImageSourcePropType;
  /** A picture of the devices. */
  imageSource?: ImageSourcePropType;
  /** The buttons that connect and disconnect the app. Missing if nothing can be connected. */
  connect?: ConnectBlockProps;
  /** Shown below all other content. */
  children?: ReactNode;
};

/** The screen for connecting another company's app, such as Fitbit, a phone's health store or the watch. */
export const ConnectedAppScreen = ({ title, name, text, icon, imageSource, connect, children }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerLeft: <BackButton />, headerTitle: allowTotalRedesign ? title : '' })} />
      <Card>
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.head}>
            <Image source={icon} style={styles.icon} />
            <AnimatedLabel
              accessibilityRole="header"
              style={styles.name}
              variant={allowTotalRedesign ? 'h4' : undefined}
            >
              {name}
            </AnimatedLabel>
          </View>
          <AnimatedLabel style={styles.text} variant={allowTotalRedesign ? 'sp' : undefined}>
            {text}
          </AnimatedLabel>
          {imageSource && <Image resizeMode="contain" source={imageSource} style={styles.image} />}
          {connect && <ConnectBlock {...connect} />}
          {children}
        </ScrollView>
      </Card>
    </View>
  );
};

const { dark, gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  content: { gap: 16, padding: 16, paddingBottom: 32 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  icon: { width: 48, height: 48 },
  name: { flexShrink: 1, fontSize: 20, fontWeight: 'bold', color: dark },
  text: { fontSize: 15, lineHeight: 21, color: gray3 },
  image: { alignSelf: 'center', width: 280, maxWidth: '100%', aspectRatio: 280 / 120 },
});
