export { Disclosure, type DisclosureProps } from './Disclosure';
export { Fold, type FoldProps } from './Fold';
export { SectionFold, type SectionFoldProps } from './SectionFold';
