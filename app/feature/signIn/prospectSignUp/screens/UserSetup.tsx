/*
 * Lays out the details form around one `details` object from `useDetailsForm`. The rows, the
 * agreements and the submit button share that object, so an edit in one of them is visible to the
 * others at the next render. The same object supplies the back action of the header and the state
 * of the loader.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { AbandonedByBack } from '@/feature/signIn/prospectSignUp/components/AbandonedByBack';
import { Agreements } from '@/feature/signIn/prospectSignUp/components/Agreements';
import { DetailsRows } from '@/feature/signIn/prospectSignUp/components/DetailsRows';
import { GuestHeader } from '@/feature/signIn/prospectSignUp/components/GuestHeader';
import { UserDetailsSubmit } from '@/feature/signIn/prospectSignUp/components/UserDetailsSubmit';
import { useDetailsForm } from '@/feature/signIn/prospectSignUp/useDetailsForm';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The email address is also the key under which the entries are stored. `externalApplicationID`
 * tells the hook for which club the form is open.
 */
type Props = { route: { params: { externalApplicationID: string; email: string } } };

/** The form for the guest's details, in the classic look. */
export function UserSetup({ route }: Props) {
  // The hook compares the params by value, so a new params object with the same content clears
  // nothing.
  const details = useDetailsForm(route.params);
  // The submit button is outside the scroll view, so it stays in place while the fields scroll.
  // The loader comes last, because later siblings are drawn over earlier ones.
  return (
    <Foot style={styles.screen}>
      <AbandonedByBack />
      <GuestHeader onBack={details.leave} />
      <KeyboardAvoidingContainer>
        <ScrollView contentContainerStyle={styles.column}>
          <AnimatedLabel style={styles.title}>{strings.prospectSignUp.setUpDetails.title}</AnimatedLabel>
          <DetailsRows details={details} />
          <Agreements details={details} />
        </ScrollView>
        <View style={styles.column}>
          <UserDetailsSubmit Button={StyledButton} details={details} />
        </View>
        <FullScreenLoader inProgress={details.isSubmitting} />
      </KeyboardAvoidingContainer>
    </Foot>
  );
}

/**
 * `column` styles both the scrolled content and the button's container, so that the two line up.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  column: column,
  title: { marginHorizontal: 16, marginVertical: 24, fontSize: 21, fontWeight: 'bold', textAlign: 'center' },
});
