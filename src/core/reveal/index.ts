export { Found } from './Found';
export { Revealing, useReveal } from './Revealing';
