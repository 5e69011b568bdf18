import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  text?: string;
  textStyles?: StyleProp<TextStyle>;
  textWrapper?: StyleProp<ViewStyle>;
  testID?: string;
};

export const StyledText = ({ text = '', textStyles, textWrapper, testID }: Props) => (
  <View style={textWrapper}>
    <AnimatedLabel style={[styles.text, textStyles]} testID={testID}>
      {text}
    </AnimatedLabel>
  </View>
);

const styles = StyleSheet.create({ text: { textAlign: 'center' } });
