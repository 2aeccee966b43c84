export { BlockList } from './BlockList';
