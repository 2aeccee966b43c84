import type { ImageRequireSource } from 'react-native';

/** 192 × 192 pixels at one scale. */
export const logo: ImageRequireSource = require('../../../assets/logo.png');
