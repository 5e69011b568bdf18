import type { ImageSourcePropType } from 'react-native';
import { strings } from '@/core/strings/strings';
import { SectionTitle } from '@/feature/people/profile/components/summary/SectionTitle';
import { StatusItem } from '@/feature/people/profile/components/summary/StatusItem';
import { connectedAppsImages } from '@/feature/people/profile/images';

const texts = strings.profile.connectedApps;
const { appleWatch, myFitnessPal, fitbit, withings } = strings.moreMenu;

type Props = {
  appleWarchConnected?: boolean;
  mfpConnected?: boolean;
  fitbitConnected?: boolean;
  withingsConnected?: boolean;
  /* Each of these four callbacks asks whether to send the client instructions for connecting the app or device. */
  appleWatchMessage: () => void;
  mfpAutoMessage: () => void;
  fitbitAutoMessage: () => void;
  withingsMessage: () => void;
};

/** Shows which apps and devices of other companies a client has connected. */
export const ConnectedApps = ({
  appleWarchConnected = false,
  mfpConnected = false,
  fitbitConnected = false,
  withingsConnected = false,
  appleWatchMessage,
  mfpAutoMessage,
  fitbitAutoMessage,
  withingsMessage,
}: Props) => {
  const row = (title: string, icon: ImageSourcePropType, isConnected: boolean, onPress: () => void) =>
    isConnected ? (
      <StatusItem icon={icon} title={title} value={texts.connected} />
    ) : (
      <StatusItem action={{ text: texts.ask, onPress }} icon={icon} title={title} />
    );
  return (
    <>
      <SectionTitle title={texts.title} />
      {row(appleWatch, connectedAppsImages.appleWatch, appleWarchConnected, appleWatchMessage)}
      {row(myFitnessPal, connectedAppsImages.mfp, mfpConnected, mfpAutoMessage)}
      {row(fitbit, connectedAppsImages.fitbit, fitbitConnected, fitbitAutoMessage)}
      {row(withings, connectedAppsImages.withings, withingsConnected, withingsMessage)}
    </>
  );
};
