export { Revealing, useReveal } from './Revealing';
