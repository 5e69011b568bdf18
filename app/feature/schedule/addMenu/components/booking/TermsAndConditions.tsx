import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { showInfo } from '@/core/requests/actions';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { clickAndConfirmTextPart1, clickAndConfirmTextPart2, termsAndConditionsPart1, termsAndConditionsPart2 } =
  strings.addMenu;

/** What the member agrees to by confirming. */
export const TermsAndConditions = ({ terms }: { terms: string }) => {
  const dispatch = useDispatch();
  const showTerms = () => dispatch(showInfo(`${termsAndConditionsPart1} ${termsAndConditionsPart2}`, terms));
  const drawLink = (text: string) => (
    <LinkText onPress={showTerms} pressedColor={white} style={styles.link} text={text} textColor={lightBlue3} />
  );
  return (
    <View style={styles.terms}>
      <AnimatedLabel style={styles.text}>
        {clickAndConfirmTextPart1}
        {drawLink(termsAndConditionsPart1)}
      </AnimatedLabel>
      <AnimatedLabel style={styles.text}>
        {drawLink(termsAndConditionsPart2)}
        {clickAndConfirmTextPart2}
      </AnimatedLabel>
    </View>
  );
};

const { gray18, lightBlue3, white } = colorTable.colors;

const styles = StyleSheet.create({
  terms: { paddingVertical: 16, paddingHorizontal: 24 },
  text: { color: gray18, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  link: { fontSize: 14 },
});
