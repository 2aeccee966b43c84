export { type Cart, EMPTY_CART } from './Cart';
export { ChosenList } from './ChosenList';
export { SuggestList } from './SuggestList';
