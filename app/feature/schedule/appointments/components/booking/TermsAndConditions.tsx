import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { showInfo } from '@/core/requests/actions';
import { strings } from '@/core/strings/strings';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { clickAndConfirmTextPart1, clickAndConfirmTextPart2, termsAndConditionsPart1, termsAndConditionsPart2 } =
  strings.addMenu;
const { agreement } = strings.appointmentStrings.bookNextAppointment;

type Props = {
  terms: string;
  /** True if shown on a white background. */
  isBelowButton?: boolean;
};

/** The terms that the member accepts by confirming the booking. */
export const TermsAndConditions = ({ terms, isBelowButton = false }: Props) => {
  const dispatch = useDispatch();
  const showTerms = () => dispatch(showInfo(`${termsAndConditionsPart1} ${termsAndConditionsPart2}`, terms));
  const drawLink = (text: string) => (
    <LinkText
      onPress={showTerms}
      style={styles.link}
      text={text}
      {...(!isBelowButton && { textColor: lightBlue3, pressedColor: white })}
    />
  );
  const textStyle = [styles.text, isBelowButton && styles.onWhite];
  return (
    <View style={!isBelowButton && styles.terms}>
      <AnimatedLabel style={textStyle}>
        {isBelowButton ? agreement : clickAndConfirmTextPart1}
        {drawLink(termsAndConditionsPart1)}
      </AnimatedLabel>
      <AnimatedLabel style={textStyle}>
        {drawLink(termsAndConditionsPart2)}
        {clickAndConfirmTextPart2}
      </AnimatedLabel>
    </View>
  );
};

const { gray3, gray18, lightBlue3, white } = colorTable.colors;

const styles = StyleSheet.create({
  terms: { paddingVertical: 16, paddingHorizontal: 24 },
  text: { color: gray18, fontSize: 14, lineHeight: 20, textAlign: 'center' },
  onWhite: { color: gray3 },
  link: { fontSize: 14 },
});
