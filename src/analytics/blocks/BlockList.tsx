import { Columns } from '@/core/layout';
import { PartBoundary } from '@/core/navigation';
import type { BiBlock, BlockEnv } from '../context';
import { BlockCard } from './BlockCard';
import { groups } from './layout';

const LEAST = 340;

/** All blocks of a page, in the server's order: side by side where there is room. */
export const BlockList = ({ blocks, env }: { blocks: readonly BiBlock[]; env: BlockEnv }) =>
  groups(blocks).map((group) => (
    <Columns key={group[0]?.id} min={LEAST}>
      {group.map((b) => (
        <PartBoundary key={b.id}>
          <BlockCard b={b} env={env} />
        </PartBoundary>
      ))}
    </Columns>
  ));
