import { build } from './build';

export default () => build('web');
