import { Vazirmatn_400Regular } from '@expo-google-fonts/vazirmatn/400Regular';
import { Vazirmatn_500Medium } from '@expo-google-fonts/vazirmatn/500Medium';
import { Vazirmatn_700Bold } from '@expo-google-fonts/vazirmatn/700Bold';

const icons = require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf');

/** By the names that they have on the phone: see `app.config.js`. */
const files = {
  'Vazirmatn-Regular': Vazirmatn_400Regular,
  'Vazirmatn-Medium': Vazirmatn_500Medium,
  'Vazirmatn-Bold': Vazirmatn_700Bold,
  'material-community': icons,
};

// Nothing waits for them: a browser draws the text without them first.
const sheet = document.createElement('style');
sheet.textContent = Object.entries(files)
  .map(([family, file]) => `@font-face{font-family:${family};src:url("${file}");font-display:swap}`)
  .join('');
document.head.append(sheet);
