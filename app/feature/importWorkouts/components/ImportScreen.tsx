/*
 * Draws the frame of an import screen: a header with the size of the selection, a search bar, the
 * caller's list and a loader. The selection and the progress flag come from the store, while the
 * search phrase belongs to the caller. Leaving and saving only dispatch actions, so this component
 * neither copies nor navigates by itself.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { resetSelectedWorkout, saveSelectedWorkout } from '@/feature/importWorkouts/actions';
import { Card } from '@/ui/form/Card';
import { KeyboardPadding } from '@/ui/keyboard/KeyboardPadding';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { PrimaryText } from '@/ui/navbar/NavbarText';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';
import { BreakPoint } from '@/ui/screen/screenSize';
import { SearchBar } from '@/ui/searchBar/SearchBar';
import { FeatureFlagAccessibility } from '@/ui/text/FeatureFlagAccessibility';

type Props = {
  title: string;
  placeholder: string;
  /**
   * The search bar shows exactly this value, so the caller must pass back what `onSearch` reports,
   * or typed text won't stay.
   */
  phrase: string;
  onSearch: (phrase: string) => void;
  children: ReactNode;
};

/** Has the trainer choose workouts, and copies them into the phase that is open in the client's program. */
export const ImportScreen = ({ title, placeholder, phrase, onSearch, children }: Props) => {
  const dispatch = useDispatch();
  const { selectedWorkoutList, showProgressBar } = useAppSelector((state) => state.videoWorkout.importWorkout);
  // With three workouts selected, the button's text ends in "(3)" and the save action carries 3.
  // With none, the text stands alone and the button is disabled.
  const { length } = selectedWorkoutList;
  // The header's button and the hardware back button both leave this way.
  const leave = () => dispatch(resetSelectedWorkout());
  const { button } = strings.videoWorkout.import;
  return (
    <FeatureFlagAccessibility>
      <View style={styles.screen}>
        <BackHardwareHandler
          onBack={() => {
            // What is being copied can't be called back.
            if (!showProgressBar) leave();
            // True stands for a handled press. It is returned during the copying too, when the
            // press has no effect.
            return true;
          }}
        />
        <Header
          {...buildHeaderProps({
            headerTitle: title,
            headerLeft: <BackButton onPress={leave} />,
            headerRight: (
              <PrimaryText
                disabled={!length}
                onPress={() => dispatch(saveSelectedWorkout(length))}
                text={length ? `${button} (${length})` : button}
              />
            ),
          })}
          disabled={showProgressBar}
        />
        <Card>
          <KeyboardPadding>
            <View style={styles.search}>
              <SearchBar
                autoCorrect={false}
                onChangeText={onSearch}
                placeholder={placeholder}
                returnKeyType="search"
                value={phrase}
              />
            </View>
            {children}
          </KeyboardPadding>
          <FullScreenLoader inProgress={showProgressBar} />
        </Card>
      </View>
    </FeatureFlagAccessibility>
  );
};

/**
 * The search bar fills a narrow screen, and on a wide one stays centred at no more than
 * `BreakPoint.LG`.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  search: {
    width: '100%',
    maxWidth: BreakPoint.LG,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
});
