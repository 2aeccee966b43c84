import { build } from './build';

export default () => build('android');
