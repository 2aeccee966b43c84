import { Vazirmatn_400Regular } from '@expo-google-fonts/vazirmatn/400Regular';
import { Vazirmatn_500Medium } from '@expo-google-fonts/vazirmatn/500Medium';
import { Vazirmatn_700Bold } from '@expo-google-fonts/vazirmatn/700Bold';
import { Platform } from 'react-native';
import { font } from '@/core/theme';

export const fonts = {
  [font.regular]: Vazirmatn_400Regular,
  [font.medium]: Vazirmatn_500Medium,
  [font.bold]: Vazirmatn_700Bold,
};

// A browser needn't wait for its fonts: it draws the text without them first. The font library counts the families of
// this style sheet as loaded.
if (Platform.OS === 'web') {
  const icons = require('@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/MaterialCommunityIcons.ttf');
  const sheet = document.createElement('style');
  sheet.id = 'expo-generated-fonts';
  sheet.textContent = Object.entries({ ...fonts, 'material-community': icons })
    .map(([family, file]) => `@font-face{font-family:${family};src:url("${file}");font-display:swap}`)
    .join('');
  document.head.append(sheet);
}
