/*
 * Fills the shared `ConnectedAppScreen` with the icon and texts of the watch and places
 * `WatchBanner` inside it. It keeps no state: the pairing is checked in the banner.
 */
import { strings } from '@/core/strings/strings';
import { ConnectedAppScreen } from '@/feature/progress/healthSync/components/ConnectedAppScreen';
import { connectImages } from '@/feature/progress/healthSync/images';
import { WatchBanner } from '@/feature/training/watchStats/components/connect/WatchBanner';

const { description, name } = strings.appleWatch;

/** Presents the watch app. */
export const AppleWatch = () => (
  <ConnectedAppScreen
    icon={connectImages.appleWatch}
    name={name}
    text={description}
    title={strings.connectApps.appleWatchTitle}
  >
    <WatchBanner />
  </ConnectedAppScreen>
);
