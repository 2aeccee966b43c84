export { hoursText } from './hoursText';
export { iconOf, type TypeLook, type TypeOf, toneOf } from './looks';
export { type OwnClip, type OwnFieldRow, OwnRows, type OwnRowsProps, ownTexts } from './OwnRows';
export { TypeBadge, type TypeBadgeProps } from './TypeBadge';
export { TypeGrid, type TypeGridProps } from './TypeGrid';
export { type TypeCountRow, TypeTiles, type TypeTilesProps } from './TypeTiles';
