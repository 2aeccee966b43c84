export { Found } from './Found';
export { Revealing, useEdge, useReveal } from './Revealing';
