import { Platform } from 'react-native';
import { fromOutside } from './fromOutside';

// The phone hands such addresses to the router's `+native-intent`; a browser opens the page with it.
if (Platform.OS === 'web') history.replaceState(history.state, '', fromOutside(location.href));
