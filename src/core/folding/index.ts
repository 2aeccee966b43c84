export { Disclosure, type DisclosureProps } from './Disclosure';
export { Fold, type FoldProps } from './Fold';
export { FoldCard } from './FoldCard';
export { SectionFold, type SectionFoldProps } from './SectionFold';
