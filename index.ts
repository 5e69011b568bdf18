// Gestures must be ready before any screen is loaded.
import 'react-native-gesture-handler';
// A phone reports its connection a moment after the app has asked for it, and the first requests depend on it.
import '@/platform/network/network';
import { registerRootComponent } from 'expo';
import { AppRegistry } from 'react-native';
import { loadFonts } from '@/platform/fonts/fonts';
import { drawInTime } from '@/platform/lists/drawInTime';
import { drawRowsOnce } from '@/platform/lists/drawRowsOnce';
import { skipCoveredScrollEvents } from '@/platform/lists/skipCoveredScrollEvents';
import { measureTogether } from '@/platform/measuring/measureTogether';
import { moveAtOnce } from '@/platform/motion/moveAtOnce';
import { pressWithSpace } from '@/platform/spaceBar/pressWithSpace';
import { writeWhenDrawn } from '@/platform/styles/writeWhenDrawn';
import { Root } from '@/root/Root';

writeWhenDrawn();
// Loads the fonts while the app's own code runs for the first time.
loadFonts();
drawInTime();
drawRowsOnce();
skipCoveredScrollEvents();
measureTogether();
moveAtOnce();
pressWithSpace();
// The generated native projects start the component "main".
registerRootComponent(Root);
AppRegistry.registerComponent('Quillmoor', () => Root);
