// Gestures must be ready before any screen is loaded.
import 'react-native-gesture-handler';
import { registerRootComponent } from 'expo';
import { Root } from '@/root/Root';

registerRootComponent(Root);
