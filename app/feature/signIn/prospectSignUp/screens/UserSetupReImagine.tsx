/*
 * Lays out the details form in the themed, rounded container and shows the selected club above the
 * fields. The form works on one `details` object from `useDetailsForm`, which the rows,
 * agreements, button, back action and loader share. The club's name, address and distance are
 * looked up in the store instead, by the `locationID` from the route. The form therefore doesn't
 * depend on whether that lookup finds a club.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { MainScreenTheme } from '@/common/theme/edition';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { commonThemedStyle } from '@/feature/signIn/prospectSignUp/commonThemedStyle';
import { AbandonedByBack } from '@/feature/signIn/prospectSignUp/components/AbandonedByBack';
import { Agreements } from '@/feature/signIn/prospectSignUp/components/Agreements';
import { DetailsRows } from '@/feature/signIn/prospectSignUp/components/DetailsRows';
import { GuestHeader } from '@/feature/signIn/prospectSignUp/components/GuestHeader';
import { UserDetailsSubmit } from '@/feature/signIn/prospectSignUp/components/UserDetailsSubmit';
import { prospectLocationUtils } from '@/feature/signIn/prospectSignUp/prospectLocationUtils';
import { prospectSignUpSelectors as selectors } from '@/feature/signIn/prospectSignUp/selectors';
import { useDetailsForm } from '@/feature/signIn/prospectSignUp/useDetailsForm';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { Foot } from '@/ui/screen/Foot';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The two ids have different uses: `externalApplicationID` goes into the submission, while
 * `locationID` serves to find the club in the store's list.
 */
type Props = { route: { params: { externalApplicationID: string; email: string; locationID: number } } };

/** The form for the guest's details, in the redesigned look. */
export function UserSetupReImagine({ route }: Props) {
  // Renamed, because `styles` is already the static style sheet of this module.
  const { styles: themed } = useTheme(commonThemedStyle, MainScreenTheme);
  // The hook picks two fields out of the params, so `locationID` gets neither into the stored
  // entries nor into the submission.
  const details = useDetailsForm(route.params);
  // Unlike in `UserSetup`, the submit button scrolls with the fields, and the scroll view itself
  // makes room for the keyboard through its insets.
  return (
    <View style={themed.primaryColorContainer}>
      <AbandonedByBack />
      <GuestHeader onBack={details.leave} />
      <Foot style={themed.roundedContainer}>
        <ScrollView automaticallyAdjustKeyboardInsets contentContainerStyle={styles.column}>
          <AnimatedLabel style={styles.title}>{strings.prospectSignUp.setUpDetails.title}</AnimatedLabel>
          <ChosenClub locationID={route.params.locationID} />
          <View style={styles.box}>
            <DetailsRows details={details} />
          </View>
          <Agreements details={details} />
          <UserDetailsSubmit Button={XolStyledButton} details={details} />
        </ScrollView>
        <FullScreenLoader inProgress={details.isSubmitting} />
      </Foot>
    </View>
  );
}

/**
 * Summarizes the selected club. It reads the current list at each render, so a distance that
 * arrives with a later load of the clubs appears without navigating again.
 */
function ChosenClub({ locationID }: { locationID: number }) {
  const club = useAppSelector(selectors.getProspectLocations).find((one) => one.locationID === locationID);
  const unitDistance = useAppSelector(selectors.getProspectDistanceUnitName);
  // The list may not contain the club, for example while it is empty. Then the summary is left out
  // and the form stays usable.
  if (!club) return null;
  // The `!!` matters: a distance of 0 would otherwise be rendered as a bare number outside a text
  // element, which React Native rejects. With it, the line is left out for 0, `null` or a missing
  // unit. A distance of 2 with the unit `mi` calls `distance(2, 'mi')`.
  return (
    <View style={styles.club}>
      <AnimatedLabel numberOfLines={2} style={styles.clubName}>
        {club.locationName}
      </AnimatedLabel>
      <AnimatedLabel numberOfLines={2} style={[styles.clubText, styles.address]}>
        {prospectLocationUtils.buildAddress(club)}
      </AnimatedLabel>
      {!!club.distance && !!unitDistance && (
        <AnimatedLabel style={styles.clubText}>{strings.findAClub.distance(club.distance, unitDistance)}</AnimatedLabel>
      )}
    </View>
  );
}

const { gray4, gray18, white } = colorTable.colors;

/**
 * `overflow: 'hidden'` in `box` clips the rows to the rounded corners. Without it, the rows' own
 * backgrounds could cover the curve of the border.
 */
const styles = StyleSheet.create({
  column: column,
  title: { marginHorizontal: 16, marginVertical: 24, fontSize: 21, fontWeight: 'bold', textAlign: 'center' },
  club: { alignItems: 'center', gap: 2, marginHorizontal: 16, marginBottom: 24 },
  clubName: { fontSize: 17, fontWeight: '600', textAlign: 'center' },
  clubText: { fontSize: 13, textAlign: 'center' },
  address: { color: gray4 },
  box: {
    marginHorizontal: 16,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 20,
    borderColor: gray18,
    backgroundColor: white,
  },
});
