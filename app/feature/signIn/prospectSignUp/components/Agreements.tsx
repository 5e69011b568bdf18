/*
 * Shows two check boxes whose state and toggles belong to the details form that is passed in, so
 * nothing is stored here. The text of the terms is a list of plain strings and link parts.
 * Pressing a link requests the terms of the selected club and opens their screen, without changing
 * the check box. Both rows use the same private component, which places a mark beside a text.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { strings } from '@/core/strings/strings';
import { fetchProspectClubTerms, setProspectClubTerms } from '@/feature/signIn/prospectSignUp/actions';
import { ChoiceMark } from '@/feature/signIn/prospectSignUp/components/ChoiceMark';
import type { DetailsForm } from '@/feature/signIn/prospectSignUp/useDetailsForm';
import { LinkText } from '@/ui/buttons/LinkText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { callsAndMessagesAgreementText, termsAndConditionsText } = strings.prospectSignUp.setUpDetails;
/**
 * Enlarges the touch area of the 24-point mark to 44 points in height (10 + 24 + 10) and 56 in
 * width (16 + 24 + 16).
 */
const hitSlop = { top: 10, bottom: 10, left: 16, right: 16 };

/** The check boxes for the terms, which are required, and for calls and messages. */
export function Agreements({ details }: { details: DetailsForm }) {
  const dispatch = useDispatch();
  const showTerms = () => {
    // Clear the terms of a previously selected club, so that they aren't shown for this one.
    dispatch(setProspectClubTerms(null));
    // The screen opens without waiting for the response, so the terms can still be null when it
    // first renders.
    dispatch(fetchProspectClubTerms(details.externalApplicationID));
    dispatch(navigateTo(RouteNames.AgreementsScreen));
  };
  // The children of the first row mix strings with link components, so its label for screen
  // readers is joined from the text of the parts. They are joined without a separator, which means
  // that the strings must contain their own spaces.
  return (
    <View style={styles.agreements}>
      <Agreement
        accessibilityLabel={termsAndConditionsText
          .map((part) => (typeof part === 'string' ? part : part.text))
          .join('')}
        isChosen={details.isTermsAndConditionsSelect}
        onPress={details.toggleTerms}
        testID="accept terms"
      >
        {termsAndConditionsText.map((part) =>
          typeof part === 'string' ? (
            part
          ) : (
            <LinkText key={part.id} onPress={showTerms} style={styles.text} text={part.text} />
          ),
        )}
      </Agreement>
      <Agreement
        accessibilityLabel={callsAndMessagesAgreementText(WhiteLabel.appName())}
        isChosen={details.isCallsAndMessagesAgreementSelect}
        onPress={details.toggleCalls}
        testID="agree to calls"
      >
        {callsAndMessagesAgreementText(WhiteLabel.appName())}
      </Agreement>
    </View>
  );
}

type AgreementProps = {
  accessibilityLabel: string;
  isChosen: boolean;
  onPress: () => void;
  testID: string;
  children: ReactNode;
};

/**
 * Everything except `children` goes to the mark. Only the mark toggles the choice; the text beside
 * it reacts to presses only where it contains a link.
 */
const Agreement = ({ children, ...mark }: AgreementProps) => (
  <View style={styles.agreement}>
    <ChoiceMark {...mark} hitSlop={hitSlop} />
    <AnimatedLabel style={[styles.text, styles.fill]}>{children}</AnimatedLabel>
  </View>
);

const styles = StyleSheet.create({
  agreements: { gap: 20, paddingHorizontal: 16, paddingVertical: 20 },
  agreement: { flexDirection: 'row', gap: 12 },
  text: { fontSize: 17, lineHeight: 24 },
  fill: { flex: 1 },
});
